using Serve;

return await Launch.Run(args, static options =>
    options.Cluster is null ? Site.Start(options) : throw new IOException("several machines are served by another program, which ./serve builds and starts"));
