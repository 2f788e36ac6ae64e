@rem Starts the game on Windows, like ./play on other systems. --help lists the options.
@for /f "delims=." %%v in ('dotnet --list-sdks 2^>nul') do @if %%v geq 10 goto start
@echo The game needs the .NET SDK 10. Install it with: winget install Microsoft.DotNet.SDK.10
@pause
@exit /b 1
:start
@if not exist "%~dp0desktop\bin\Release" echo Building the game ...
@dotnet run --project "%~dp0desktop" -c Release -v quiet -- %*
