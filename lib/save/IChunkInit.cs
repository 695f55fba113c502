namespace Quorvik.Core.KVS;

/// <summary>Has a word to say when it was read from a save, before anybody gets it.</summary>
public interface IChunkInit
{
    /// <summary>An InvalidDataException when nobody can go on with it; the backup's is read then.</summary>
    void Init();
}
