@rem Starts the game on Windows, as ./play does elsewhere. --help tells the options.
@dotnet run --project "%~dp0desktop" -c Release -v quiet -- %*
