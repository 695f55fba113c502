@echo off
rem Builds everything and runs all tests; with names, it plays only these journeys of tests\Play\journeys.
setlocal
cd /d "%~dp0"
set DOTNET_NOLOGO=1
set DOTNET_CLI_TELEMETRY_OPTOUT=1
if "%~1"=="--quick" (
  echo Choosing the tests for what has changed is only possible on Linux. Without --quick, all of them run.
  exit /b 1
)
dotnet --list-sdks 2>nul | findstr /b /l "10." >nul
if errorlevel 1 (
  echo The .NET 10 SDK is missing. Get it from https://dotnet.microsoft.com/download and start again.
  goto failed
)
echo Building ...
if not "%~1"=="" (
  dotnet build tests\Play -c Release -v q --nologo "-clp:ErrorsOnly;NoSummary" || goto failed
  dotnet artifacts\bin\Content\release\Content.dll || goto failed
  dotnet artifacts\bin\Play\release\Play.dll %* || goto failed
  exit /b
)
dotnet build AshgroveDale.slnx -c Release -v q --nologo "-clp:ErrorsOnly;NoSummary" || goto failed
dotnet artifacts\bin\Content\release\Content.dll || goto failed
dotnet test AshgroveDale.slnx -c Release --no-build --nologo -v q || goto failed
exit /b

:failed
rem After a double click, the window would otherwise close before the message can be read.
pause
exit /b 1
