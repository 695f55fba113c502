@echo off
rem Builds what changed, bakes what changed, starts the game.
setlocal
cd /d "%~dp0"
set "game=artifacts\publish\Game\release"
dotnet --list-sdks 2>nul | findstr /b /l "10." >nul
if errorlevel 1 (
  echo The .NET 10 SDK is missing. Get it from https://dotnet.microsoft.com/download and start again.
  goto failed
)
rem Only to find that nothing has changed takes the compiler longer than the game takes to start.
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
rem What had to be compiled at the last start is compiled on other cores at this one.
set "DOTNET_MultiCoreJitProfile=%CD%\%game%\start"
rem The runtime never lets memory be written and run at once, a guard against intruders. This game talks to nobody and starts sooner without.
set DOTNET_EnableWriteXorExecute=0
dotnet "%game%\AshgroveDale.dll" %*
exit /b

:failed
rem After a double click the window would close before anybody has read why.
pause
exit /b 1
