@echo off
rem Builds everything and runs all tests.
cd /d "%~dp0"
dotnet --list-sdks 2>nul | findstr /r "^1[0-9]\." >nul || (echo The .NET 10 SDK is missing. Get it from https://dotnet.microsoft.com/download and start again. & exit /b 1)
echo Building ...
dotnet build AshgroveDale.slnx -c Release -v q --nologo "-clp:ErrorsOnly;NoSummary" || exit /b 1
dotnet artifacts\bin\Content\release\Content.dll || exit /b 1
dotnet test AshgroveDale.slnx -c Release --no-build --nologo -v q
