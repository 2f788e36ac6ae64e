using Racing;

return args switch
{
    ["racers", .. var words] => Crowd.Race(words) ? 0 : 1,
    _ => throw new ArgumentException($"nobody knows {string.Join(' ', args)}"),
};
