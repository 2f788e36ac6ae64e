@rem Starts a server on Windows, like ./serve on other systems. --help lists the options.
@dotnet run --project "%~dp0server" -c Release -v quiet -- %*
