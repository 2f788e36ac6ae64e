#!/bin/sh
# Lays pictures over a street, to be looked at: sheet.sh STREET.png OUT.png PICTURE...
street=$1 out=$2; shift 2
montage "$@" -background none -geometry '150x150>+9+9' -tile 10x miff:- |
    convert "$street" -resize 1680x1680^ -gravity center -extent 1680x1680 miff:- -gravity north -composite "$out"
