@if not exist "%~dp0program\pelloran-server.dll" echo Please extract the whole archive, and start serve.cmd in the extracted folder.& pause & exit /b 1
@"%~dp0program\pelloran-server.exe" %*
@if %errorlevel% neq 0 pause
