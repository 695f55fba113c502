namespace Quorvik.Core.KVS;

/// <summary>Implemented by saved objects that check themselves after they were read.</summary>
public interface IChunkInit
{
    /// <summary>Throws an InvalidDataException if the content is damaged; the backup is read then.</summary>
    void Init();
}
