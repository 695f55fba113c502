@echo off
rem Builds what changed, bakes what changed, starts the game.
cd /d "%~dp0"
dotnet --list-sdks 2>nul | findstr /r "^1[0-9]\." >nul || (echo The .NET 10 SDK is missing. Get it from https://dotnet.microsoft.com/download and start again. & exit /b 1)
echo Building ...
dotnet build content\Content.csproj -c Release -p:RunAnalyzers=false -v q --nologo "-clp:ErrorsOnly;NoSummary" || exit /b 1
dotnet artifacts\bin\Content\release\Content.dll || exit /b 1
dotnet publish Game\Game.csproj -c Release --no-build -v q --nologo "-clp:ErrorsOnly;NoSummary" || exit /b 1
rem What had to be compiled at the last start is compiled on other cores at this one.
set DOTNET_MultiCoreJitProfile=%CD%\artifacts\publish\Game\release\start
rem The runtime never lets memory be written and run at once, a guard against intruders. This game talks to nobody and starts sooner without.
set DOTNET_EnableWriteXorExecute=0
dotnet artifacts\publish\Game\release\AshgroveDale.dll %*
