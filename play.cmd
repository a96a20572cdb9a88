@echo off
rem Builds the game and starts it on Windows. Options go to the game: play.cmd --help
rem Without "pause", the window that a double click opens would close before the error can be read. Error codes of dotnet can be negative.
rem Without this variable, Windows would prefer a program named dotnet in the current folder.
setlocal & set NoDefaultCurrentDirectoryInExePath=1
rem In the project's folder, because dotnet uses the SDK that a global.json in the current folder asks for.
pushd "%~dp0"
dotnet --version >nul 2>nul
if %errorlevel% neq 0 (popd & echo Wandlight needs the .NET SDK, version 10 or newer: https://dotnet.microsoft.com/download & pause & exit /b 1)
echo Building Wandlight. The first time takes a minute or two.
dotnet build src\desktop -c Release -v quiet --nologo
if %errorlevel% neq 0 (popd & pause & exit /b 1)
popd
dotnet "%~dp0src\desktop\bin\Release\net10.0\Wandlight.dll" %*
if %errorlevel% neq 0 pause
