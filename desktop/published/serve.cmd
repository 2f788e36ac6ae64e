@"%~dp0pelloran-server.exe" %*
@if %errorlevel% neq 0 pause
