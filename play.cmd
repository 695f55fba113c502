@echo off
rem Builds the code and bakes the content if they have changed, and starts the game.
setlocal
cd /d "%~dp0"
set DOTNET_NOLOGO=1
set DOTNET_CLI_TELEMETRY_OPTOUT=1
set "game=artifacts\publish\Game\release"
dotnet --list-sdks 2>nul | findstr /b /l "10." >nul
if errorlevel 1 (
  echo The .NET 10 SDK is missing. Get it from https://dotnet.microsoft.com/download and start again.
  goto failed
)
rem The compiler would need longer to find that nothing has changed than the game needs to start.
powershell -NoProfile -ExecutionPolicy Bypass -File tools\fresh.ps1 >nul 2>nul
if not errorlevel 1 goto start
echo Building ...
if not exist artifacts mkdir artifacts
if exist "%game%\.ready" del "%game%\.ready"
type nul >artifacts\.begun
dotnet build content\Content.csproj -c Release -p:RunAnalyzers=false -v q --nologo "-clp:ErrorsOnly;NoSummary"
if errorlevel 1 goto failed
dotnet artifacts\bin\Content\release\Content.dll
if errorlevel 1 goto failed
dotnet publish Game\Game.csproj -c Release --no-build -v q --nologo "-clp:ErrorsOnly;NoSummary"
if errorlevel 1 goto failed
type nul >"%game%\.ready"
:start
rem The runtime records which methods it compiles during a start, and compiles them on other cores at the next one.
set "DOTNET_MultiCoreJitProfile=%CD%\%game%\start"
rem By default, the runtime never makes memory writable and executable at the same time, as a protection against attacks.
rem The game uses no network, and starts faster without this protection.
set DOTNET_EnableWriteXorExecute=0
if not "%~1"=="" (
  rem With options, the game uses this console: the driver reads its commands from it and answers there.
  dotnet "%game%\AshgroveDale.dll" %*
  exit /b
)
rem The program needs to know where .NET is if it was not installed in the usual folder.
for %%d in (dotnet.exe) do if exist "%%~dp$PATH:dhost\fxr" set "DOTNET_ROOT=%%~dp$PATH:d"
start "" "%game%\AshgroveDale.exe"
exit /b

:failed
rem After a double click, the window would otherwise close before the message can be read.
pause
exit /b 1
