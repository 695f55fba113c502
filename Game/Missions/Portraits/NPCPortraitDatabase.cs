using Quorvik.Assets;
using Quorvik.Core.Logging;

/// <summary>What there is to see of everybody who talks.</summary>
sealed class NPCPortraitDatabase(IReadOnlyList<NPCPortraitData> defs)
{
    public static NPCPortraitDatabase Create() => new(
    [
        // She is pictured as she looks today.
        new(ConversationCharacter.Player)
        {
            Poses = new Dictionary<string, SpriteResourceField> { [PortraitFrame.Standing] = new() },
            Expressions = PortraitFrame.Expressions.ToDictionary(name => name, _ => new ExpressionData(new(), Eyes(_ => new()))),
        },
        .. PortraitFrame.Stances.Select(person => Baked(person.Key, person.Value)),
    ]);

    /// <summary>Null, with a line in the log, for nobody.</summary>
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

/// <summary>The layers of one person's portraits, by the names that conversations use.</summary>
sealed record NPCPortraitData(ConversationCharacter Character)
{
    public required IReadOnlyDictionary<string, SpriteResourceField> Poses { get; init; }
    public required IReadOnlyDictionary<string, ExpressionData> Expressions { get; init; }

    /// <summary>What every portrait of the person is a copy of.</summary>
    public Prefab PortraitPrefab => field ??= Prefab.Of(NPCPortrait.Build, $"{Character}");
}

/// <summary>A face that looks to the side, and its eyes when they look elsewhere.</summary>
sealed record ExpressionData(SpriteResourceField Expression, IReadOnlyDictionary<string, SpriteResourceField> Eyes);
