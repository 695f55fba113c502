@echo off
rem Builds everything and runs all tests; with names, it plays only these journeys of tests\Play\journeys.
setlocal
cd /d "%~dp0"
dotnet --list-sdks 2>nul | findstr /b /l "10." >nul || (echo The .NET 10 SDK is missing. Get it from https://dotnet.microsoft.com/download and start again. & exit /b 1)
echo Building ...
if not "%~1"=="" (
  dotnet build tests\Play -c Release -v q --nologo "-clp:ErrorsOnly;NoSummary" || exit /b 1
  dotnet artifacts\bin\Content\release\Content.dll || exit /b 1
  dotnet artifacts\bin\Play\release\Play.dll %*
  exit /b
)
dotnet build AshgroveDale.slnx -c Release -v q --nologo "-clp:ErrorsOnly;NoSummary" || exit /b 1
dotnet artifacts\bin\Content\release\Content.dll || exit /b 1
dotnet test AshgroveDale.slnx -c Release --no-build --nologo -v q
