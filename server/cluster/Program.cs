using Serve;

return await ServerLauncher.Run(args, static async options => await GameServer.Start(options, await Cluster.Connect(options)), inCluster: true);
