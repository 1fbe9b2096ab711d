#!/bin/sh
# Runs the content tool for the first time, which takes minutes, and tells on the terminal how far it is: "dotnet run" hides what a build writes.
"$@" &
tool=$!
trap 'kill $tool' INT TERM
if { : > /dev/tty; } 2> /dev/null; then
    all=$(($(find content/art -mindepth 1 -maxdepth 1 -type d | wc -l) + $(find content/sounds -type f | wc -l)))
    while kill -0 $tool 2> /dev/null; do
        printf '\rMaking pictures and sounds: %d of about %d ' "$(ls artifacts/content-cache 2> /dev/null | wc -l)" "$all" > /dev/tty
        sleep 1
    done
    printf '\r%60s\r' '' > /dev/tty
fi
wait $tool
