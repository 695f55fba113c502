using System.Text.Json;
using Quorvik.Core;
using Quorvik.Core.Logging;

namespace Quorvik.Platform;

/// <summary>How the practice services keep what must not be lost: in a file, with a copy beside it for when that is damaged.</summary>
static class PracticeFile
{
    // A null where the type allows none is damage, too, and so is a value that is missing.
    static readonly JsonSerializerOptions s_json = new()
    {
        WriteIndented = true, RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true,
    };

    /// <summary>Whole or not at all, whenever the program ends; false when the disk refuses.</summary>
    public static bool TryWrite<T>(string path, T contents) => TryWriteWithCopy(path, JsonOf(contents));

    /// <summary>The same without the copy.</summary>
    public static bool TryWriteAlone<T>(string path, T contents) => TryWrite(path, JsonOf(contents));

    /// <summary>Writes on another thread; the caller doesn't wait for it.</summary>
    public static void WriteLater<T>(string path, T contents)
    {
        byte[] json = JsonOf(contents);
        LateFiles.Write(path, () => TryWriteWithCopy(path, json));
    }

    /// <summary>
    /// Null when there is none, or when neither the file nor its copy makes sense. What is damaged is put aside, with a warning.
    /// </summary>
    public static T? Read<T>(string path, Predicate<T>? makesSense = null) where T : class
    {
        if (ReadOne(path, makesSense) is { } contents) return contents;
        string copy = CopyOf(path);
        if (ReadOne(copy, makesSense) is not { } kept) return null;
        Log.Warning(Core.LogID.PLATFORM, "{0} was read from its copy.", Path.GetFileName(path));
        TryCopy(copy, path);
        return kept;
    }

    static string CopyOf(string path) => path + ".bak";
    static byte[] JsonOf<T>(T contents) => JsonSerializer.SerializeToUtf8Bytes(contents, s_json);

    static bool TryWriteWithCopy(string path, byte[] json)
    {
        if (!TryWrite(path, json)) return false;
        TryCopy(path, CopyOf(path));
        return true;
    }

    static bool TryWrite(string path, byte[] json)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            AtomicSaveBinary.Write(path, file => file.Write(json));
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning(Core.LogID.PLATFORM, "{0} can't be written: {1}", Path.GetFileName(path), error.Message);
            return false;
        }
    }

    static T? ReadOne<T>(string path, Predicate<T>? makesSense) where T : class
    {
        if (!Path.Exists(path)) return null;
        try
        {
            if (JsonSerializer.Deserialize<T>(File.ReadAllText(path), s_json) is { } contents && makesSense?.Invoke(contents) != false)
                return contents;
            throw new JsonException("Something is missing in it.");
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            DamagedFile.PutAside(path);
            Log.Warning(Core.LogID.PLATFORM, "{0} is damaged and was put aside: {1}", Path.GetFileName(path), error.Message);
            return null;
        }
    }

    /// <summary>One that is cut off by the end of the program does no harm: the other is whole then.</summary>
    static void TryCopy(string from, string to)
    {
        DamagedFile.PutFolderAside(to);
        try
        {
            // Without the right to write it, the old one can still be deleted.
            File.Delete(to);
            File.Copy(from, to);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning(Core.LogID.PLATFORM, "{0} can't be copied: {1}", Path.GetFileName(from), error.Message);
        }
    }
}
