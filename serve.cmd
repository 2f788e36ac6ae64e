@rem Starts a server on Windows, like ./serve on other systems. --help lists the options.
@for /f "delims=." %%v in ('dotnet --list-sdks 2^>nul') do @if %%v geq 10 goto start
@echo The server needs the .NET SDK 10. Install it with: winget install Microsoft.DotNet.SDK.10
@pause
@exit /b 1
:start
@if not exist "%~dp0server\bin\Release" echo Building the server ...
@dotnet run --project "%~dp0server" -c Release -v quiet -- %*
