using Serve;

return await ServerLauncher.RunServer(
    args, static async options => await GameServer.Start(options, await ClusterConnection.Connect(options)), supportsCluster: true);
