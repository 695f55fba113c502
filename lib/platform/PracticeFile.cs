using System.Text.Json;
using Quorvik.Core;
using Quorvik.Core.Logging;

namespace Quorvik.Platform;

/// <summary>How the practice services keep what must not be lost.</summary>
static class PracticeFile
{
    static readonly JsonSerializerOptions s_json = new() { WriteIndented = true };

    /// <summary>Whole or not at all, whenever the program ends; false when the disk refuses.</summary>
    public static bool TryWrite<T>(string path, T contents)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            AtomicSaveBinary.Write(path, file => JsonSerializer.Serialize(file, contents, s_json));
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning(Core.LogID.PLATFORM, "{0} can't be written: {1}", Path.GetFileName(path), error.Message);
            return false;
        }
    }

    /// <summary>Null when there is none, or none that makes sense: that one is put aside, with a warning.</summary>
    public static T? Read<T>(string path) where T : class
    {
        if (!File.Exists(path)) return null;
        try { return JsonSerializer.Deserialize<T>(File.ReadAllText(path)); }
        catch (JsonException)
        {
            Log.Warning(Core.LogID.PLATFORM, "{0} is damaged and was put aside.", Path.GetFileName(path));
            PutAside(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning(Core.LogID.PLATFORM, "{0} can't be read: {1}", Path.GetFileName(path), error.Message);
        }
        return null;
    }

    /// <summary>A damaged file stays beside the new one, for whoever wants to look into it.</summary>
    public static void PutAside(string path)
    {
        try { File.Move(path, $"{path}.damaged-{DateTime.UtcNow:yyyyMMddHHmmss}", overwrite: true); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning(Core.LogID.PLATFORM, "{0} can't be put aside: {1}", Path.GetFileName(path), error.Message);
        }
    }
}
