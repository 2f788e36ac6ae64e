@"%~dp0pelloran.exe" %*
@if %errorlevel% neq 0 pause
