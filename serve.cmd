@rem What ./serve does on other systems. The same words go behind it.
@dotnet run --project "%~dp0server" -c Release -v quiet -- %*
