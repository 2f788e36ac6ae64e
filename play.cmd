@rem Starts the game on Windows, like ./play on other systems. --help lists the options.
@dotnet --version >nul 2>nul
@if errorlevel 1 (echo The game needs the .NET SDK 10. Install it with: winget install Microsoft.DotNet.SDK.10& pause& exit /b 1)
@dotnet run --project "%~dp0desktop" -c Release -v quiet -- %*
