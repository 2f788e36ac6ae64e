using Game;

namespace Tests.Race;

public sealed class RaceDescriptionTests
{
    [Theory]
    [InlineData("English", "Hit the robber with 2 balls", "2", "Hit the robber with balls")]
    [InlineData("French", "Saute par-dessus 99 obstacles", "99", "Saute par-dessus des obstacles")]
    [InlineData("Japanese", "障害物を99回すべり抜けろ", "99", "障害物をすべり抜けろ")]
    public void Race_description_leaves_out_the_number_to_reach(string language, string mission, string number, string race) =>
        Assert.Equal(race, RaceRun.RemoveNumber(mission, number, language));
}
