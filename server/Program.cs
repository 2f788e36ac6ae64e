using Serve;

return await ServerLauncher.Run(args, static options =>
    options.RedisAddress is null ? GameServer.Start(options) : throw new IOException("--cluster needs the program pelloran-cluster. ./serve builds and starts it"));
