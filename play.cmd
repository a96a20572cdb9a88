@echo off
rem Builds the game and starts it on Windows. Options go to the game: play.cmd --help
rem Without "pause", the window that a double click opens would close before the error can be read. Error codes of dotnet can be negative.
dotnet --version >nul 2>nul
if %errorlevel% neq 0 (echo Wandlight needs the .NET SDK, version 10 or newer: https://dotnet.microsoft.com/download & pause & exit /b 1)
echo Building Wandlight. The first time takes a minute or two.
dotnet build "%~dp0src\desktop" -c Release -v quiet --nologo
if %errorlevel% neq 0 (pause & exit /b 1)
dotnet "%~dp0src\desktop\bin\Release\net10.0\Wandlight.dll" %*
if %errorlevel% neq 0 pause
