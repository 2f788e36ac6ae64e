using Serve;

return await Launch.Run(args, static options =>
    options.Cluster is null ? Site.Start(options) : throw new IOException("--cluster needs the program pelloran-cluster. ./serve builds and starts it"));
