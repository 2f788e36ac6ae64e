@"%~dp0pelloran.exe" %*
