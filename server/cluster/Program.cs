using Serve;

return await Launch.Run(args, static async options => await Site.Start(options, await Cluster.Begin(options)));
