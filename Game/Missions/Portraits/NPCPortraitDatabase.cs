using Quorvik.Assets;
using Quorvik.Core.Logging;

/// <summary>The pictures of all characters in conversations.</summary>
sealed class NPCPortraitDatabase(IReadOnlyList<NPCPortraitData> defs)
{
    public static NPCPortraitDatabase Create() => new(
    [
        // The player's portrait is rendered, so these fields are empty.
        new(ConversationCharacter.Player)
        {
            Poses = new Dictionary<string, SpriteResourceField> { [PortraitFrame.Standing] = new() },
            Expressions = PortraitFrame.Expressions.ToDictionary(name => name, _ => new ExpressionData(new(), Eyes(_ => new()))),
        },
        .. PortraitFrame.Stances.Select(person => Baked(person.Key, person.Value)),
    ]);

    /// <summary>Returns null and logs an error for an unknown character.</summary>
    public NPCPortraitData? GetDef(ConversationCharacter character)
    {
        foreach (var def in defs)
            if (def.Character == character) return def;
        Log.Error(LogID.NPC_PORTRAITS, "No NPCPortraitData for character: {0}", character);
        return null;
    }

    static NPCPortraitData Baked(ConversationCharacter who, string stance) => new(who)
    {
        Poses = ((string[])[PortraitFrame.Standing, stance]).ToDictionary(pose => pose, pose => Picture(PortraitFrame.BodyOf(who, pose))),
        Expressions = PortraitFrame.Expressions.ToDictionary(name => name, name => new ExpressionData(
            Picture(PortraitFrame.FaceOf(who, name)), Eyes(eyes => Picture(PortraitFrame.EyesOf(who, name, eyes))))),
    };

    static Dictionary<string, SpriteResourceField> Eyes(Func<string, SpriteResourceField> picture) =>
        PortraitFrame.Eyesight.ToDictionary(eyes => eyes, picture);

    static SpriteResourceField Picture(string name) => new(PortraitFrame.Bundle, name);
}

/// <summary>The layers of one character's portraits, by the names that conversations use.</summary>
sealed record NPCPortraitData(ConversationCharacter Character)
{
    public required IReadOnlyDictionary<string, SpriteResourceField> Poses { get; init; }
    public required IReadOnlyDictionary<string, ExpressionData> Expressions { get; init; }

    /// <summary>The template of the character's portraits.</summary>
    public Prefab PortraitPrefab => field ??= Prefab.Of(NPCPortrait.Build, $"{Character}");
}

/// <summary>A face that looks to the side, and the layers with eyes that look elsewhere.</summary>
sealed record ExpressionData(SpriteResourceField Expression, IReadOnlyDictionary<string, SpriteResourceField> Eyes);
