@rem Starts the game on Windows, like ./play on other systems. --help lists the options.
@setlocal
@rem A terminal that was opened before .NET was installed doesn't find it by its name, and others may find a 32-bit version without the SDK.
@for %%d in (dotnet "%ProgramFiles%\dotnet\dotnet") do @for /f "delims=." %%v in ('@%%d --list-sdks 2^>nul') do @if %%v geq 10 set dotnet=%%d
@if defined dotnet goto start
@echo The game needs the .NET SDK 10. Install it with: winget install Microsoft.DotNet.SDK.10
@pause
@exit /b 1
:start
@if not exist "%~dp0desktop\bin\Release" echo Building the game ...
@%dotnet% run --project "%~dp0desktop" -c Release -v quiet -- %*
