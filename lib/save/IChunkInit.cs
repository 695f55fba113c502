namespace Quorvik.Core.KVS;

/// <summary>Looks through itself when it was read from a save, before anybody gets it.</summary>
public interface IChunkInit
{
    /// <summary>An InvalidDataException when it is damaged; the backup's is read then.</summary>
    void Init();
}
