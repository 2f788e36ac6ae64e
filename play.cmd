@rem What ./play does on other systems. The same words go behind it.
@dotnet run --project "%~dp0desktop" -c Release -v quiet -- %*
