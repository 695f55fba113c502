using Quorvik.Platform;

/// <summary>What the driver can do with pages outside the game.</summary>
static class ConsentCommands
{
    public static void Add() => Driver.Add("follow", "follow LINK", static words => Browser.Follow(words.Rest()));
}
