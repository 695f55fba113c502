using Quorvik.Core.KVS.IO;

namespace Quorvik.Core.KVS;

/// <summary>The player's save, in the file "CoreSave".</summary>
public sealed class DefaultSave : KeyValueSave
{
    static DefaultSave? s_instance;

    DefaultSave() : base(new KeyValueSaveFileStream("CoreSave")) { }

    /// <summary>Reads the file on first use. If that throws, the file can't be read at the moment; the next use tries again.</summary>
    public static DefaultSave Instance => s_instance ??= new();

    protected override bool AsksAboutLosses => true;

    [AtStart]
    static void Reset() => s_instance = null;
}
