@rem Starts a server on Windows, like ./serve on other systems. --help lists the options.
@dotnet --version >nul 2>nul
@if errorlevel 1 (echo The server needs the .NET SDK 10. Install it with: winget install Microsoft.DotNet.SDK.10& pause& exit /b 1)
@dotnet run --project "%~dp0server" -c Release -v quiet -- %*
