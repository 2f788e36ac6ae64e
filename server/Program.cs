using Serve;

return await ServerLauncher.Run(args, static options => GameServer.Start(options));
