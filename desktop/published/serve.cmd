@"%~dp0server\pelloran-server.exe" %*
