namespace Quorvik.Platform;

/// <summary>What a stand-in says to the player. All texts are shown letter by letter as they are, without markup.</summary>
/// <param name="Service">Who speaks: "Store (stand-in)".</param>
public sealed record SystemNotice(string Service, string Title, string Text = "")
{
    /// <summary>What is bought, shared or asked for.</summary>
    public Sprite? Picture { get; init; }
    /// <summary>From the one that changes nothing to the one that agrees; Escape and the like give the first.</summary>
    public IReadOnlyList<string> Answers { get; init; } = ["OK"];
}
