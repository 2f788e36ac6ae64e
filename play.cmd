@rem Starts the game on Windows, like ./play on other systems. --help lists the options.
@dotnet run --project "%~dp0desktop" -c Release -v quiet -- %*
