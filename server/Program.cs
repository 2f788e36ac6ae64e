using Serve;

return await ServerLauncher.RunServer(args, static options => GameServer.Start(options));
