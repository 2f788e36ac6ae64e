@rem Starts a server on Windows, as ./serve does elsewhere. --help tells the options.
@dotnet run --project "%~dp0server" -c Release -v quiet -- %*
