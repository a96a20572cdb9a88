@echo off
rem Builds the game and starts it on Windows. Options go to the game: play.cmd --help
dotnet --version >nul 2>nul
if errorlevel 1 (echo Wandlight needs the .NET SDK, version 10 or newer: https://dotnet.microsoft.com/download & pause & exit /b 1)
echo Building Wandlight. The first time takes a minute or two.
dotnet build "%~dp0src\desktop" -c Release -v quiet --nologo
if errorlevel 1 (pause & exit /b 1)
dotnet "%~dp0src\desktop\bin\Release\net10.0\Wandlight.dll" %*
