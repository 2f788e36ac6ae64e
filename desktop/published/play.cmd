@if not exist "%~dp0program\pelloran.dll" echo Please extract the whole archive, and start play.cmd in the extracted folder.& pause & exit /b 1
@"%~dp0pelloran.exe" %*
@if %errorlevel% neq 0 pause
