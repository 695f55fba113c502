namespace Quorvik.Core.KVS;

/// <summary>The player's own save, in the file "CoreSave".</summary>
public sealed class DefaultSave : KeyValueSave
{
    static DefaultSave? s_instance;

    DefaultSave() : base(new KeyValueSaveFileStream("CoreSave")) { }

    /// <summary>Reads the file at the first use. An error then means that it can't be read now, and the next use tries again.</summary>
    public static DefaultSave Instance => s_instance ??= new();

    protected override bool AsksAboutLosses => true;

    [AtStart]
    static void Reset() => s_instance = null;
}
