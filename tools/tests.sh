#!/usr/bin/env bash
# Runs the tests that `check` has built: all of them, or with --quick only those for the files changed since main.
set -u
cd "$(dirname "$0")/.."
places=artifacts/places
mkdir -p "$places"
code=0

# test_project NAME [OPTION...]
test_project() {
  local name=$1; shift
  dotnet test "artifacts/bin/$name/release/$name.dll" --nologo -v q --logger "console;verbosity=minimal" "$@"
}

run_all() {
  local place=0 running=() project one
  export -f test_project
  for project in tests/*.Tests; do
    # Each project runs one game at a time, so it takes one of the slots that tests/Play uses for its games.
    flock -o "$places/$((place++ % $(nproc)))" bash -c "test_project $(basename "$project")" &
    running+=($!)
  done
  test_project Play || code=1
  for one in "${running[@]}"; do wait "$one" || code=1; done
}

# Runs the test classes in folders with the same name as the folder of a changed file, and the journeys that visit its screens.
run_changed() {
  local base changed top project folders classes journeys
  base=$(git merge-base HEAD "$(git rev-parse -q --verify '@{upstream}' 2>/dev/null || echo main)")
  changed=$(git diff --name-only "$base"; git ls-files --others --exclude-standard)
  for top in engine:Engine lib:Quorvik Game:Game content:Content; do
    project=${top#*:}.Tests
    folders=$(sed -nE "s#^(${top%:*}|tests/$project)/(.*)/.*#\2#p" <<<"$changed" | tr / '\n' | sort -fu | paste -sd '|')
    [ -n "$folders" ] || continue
    [ "$project" = Content.Tests ] && folders=$project
    classes=$(find "tests/$project" -name '*Tests.cs' | grep -iE "/($folders)/" | xargs -rn1 basename -s .cs | paste -sd '|')
    [ -z "$classes" ] || test_project "$project" --filter "$classes" || code=1
  done
  journeys=$(
    echo first-ride
    sed -nE 's#^tests/Play/journeys/(.*)\.txt$#\1#p' <<<"$changed"
    grep '^Game/.*/.*\.cs$' <<<"$changed" | xargs -r dirname | sort -u | while read -r folder; do ls "$folder"; done 2>/dev/null |
      sed 's/\..*//' | grep -vxE 'MainHubScreen|GameScreen' | grep -lwFf - tests/Play/journeys/*.txt | xargs -rn1 basename -s .txt
  )
  # shellcheck disable=SC2046 # Names contain no spaces.
  dotnet artifacts/bin/Play/release/Play.dll $(sort -u <<<"$journeys") || code=1
}

if [ "${1:-}" = --quick ]; then run_changed; else run_all; fi
exit "$code"
