# Used by play.cmd: succeeds if nothing has changed since the game was built and baked. `play` does the same check.
$begun = Get-Item artifacts/.begun -Force -ErrorAction SilentlyContinue
$ready = Get-Item artifacts/publish/Game/release/.ready -Force -ErrorAction SilentlyContinue
if (!$begun -or !$ready) { exit 1 }
$sources = 'engine', 'lib', 'Game', 'content', '*.props', 'global.json'
$changed = @(Get-Item $sources) + @(Get-ChildItem engine, lib, Game, content -Recurse) | Where-Object LastWriteTime -gt $begun.LastWriteTime
$baked = Get-ChildItem artifacts/content -Recurse | Where-Object LastWriteTime -gt $ready.LastWriteTime
if ($changed -or $baked) { exit 1 }
