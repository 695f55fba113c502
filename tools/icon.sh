#!/usr/bin/env bash
# Creates Game/AshgroveDale.ico in all usual sizes, from the horse's head in content/Skin/icons.
set -eu
cd "$(dirname "$0")/.."
. ./tools/prepare.sh
need_packages rsvg-convert librsvg2-bin
need_packages convert imagemagick
folder=$(mktemp -d) && trap 'rm -rf "$folder"' EXIT
{
  echo '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48" fill="none" stroke="#33261D" stroke-width="2.5" stroke-linejoin="round">'
  echo '<clipPath id="tile"><rect x="1.2" y="1.2" width="45.6" height="45.6" rx="10"/></clipPath>'
  echo '<g clip-path="url(#tile)"><rect width="48" height="48" fill="#F3E3C3" stroke="none"/>'
  echo '<path d="M0 34C12 27 30 29 48 36V48H0Z" fill="#93B276" stroke="none"/>'
  echo '<g transform="translate(0 2.3) scale(1.07)">'
  sed '1d;$d' content/Skin/icons/horse-head.svg
  echo '</g></g><rect x="1.2" y="1.2" width="45.6" height="45.6" rx="10"/></svg>'
} >"$folder/icon.svg"
files=()
for size in 16 20 24 32 40 48 64 128 256; do
  rsvg-convert -w $size -h $size "$folder/icon.svg" -o "$folder/$size.png"
  files+=("$folder/$size.png")
done
convert "${files[@]}" Game/AshgroveDale.ico
