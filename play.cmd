@rem Starts the game on Windows, like ./play on other systems. --help lists the options.
@setlocal
@set dotnet=
@if not exist "%~dp0desktop" echo Please extract the whole archive, and start play.cmd in the extracted folder.& pause & exit /b 1
@rem A terminal that was opened before .NET was installed doesn't find it by its name, and others may find a 32-bit version without the SDK.
@for %%d in (dotnet "%ProgramFiles%\dotnet\dotnet") do @for /f "delims=." %%v in ('@%%d --list-sdks 2^>nul') do @if %%v geq 10 set dotnet=%%d
@if defined dotnet goto build
@echo The game needs the .NET SDK 10. Install it from https://dotnet.microsoft.com/download, or with: winget install Microsoft.DotNet.SDK.10
@pause
@exit /b 1
:build
@rem Otherwise processes of the build would remain in the memory for up to 15 minutes. The compiler remains only after later builds, because this saves
@rem developers time.
@set MSBUILDDISABLENODEREUSE=1
@if not exist "%~dp0desktop\bin\Release" set UseSharedCompilation=false
@if exist "%~dp0desktop\bin\Release" goto start
@echo Building the game for the first time. This takes about a minute, and longer on a slow connection, because it downloads up to 140 MB ...
@%dotnet% restore "%~dp0desktop" -v quiet >nul
@if %errorlevel% equ 0 goto start
@echo The libraries for the build can't be installed. Please check the internet connection and the free disk space, and try again.
@echo If this doesn't help, this command shows the reason: dotnet restore "%~dp0desktop"
@pause
@exit /b 1
:start
@echo Starting the game ...
@%dotnet% run --project "%~dp0desktop" -c Release -v quiet -- %*
@if %errorlevel% neq 0 pause
