using Quorvik.Core;

/// <summary>Driver commands that damage the saved game like a failing disk.</summary>
static class SaveCommands
{
    public static void Add()
    {
        Driver.Add("disk-full", "disk-full on|off", static words => AAtomicSave.IsDiskFull = words.Word() != "off");
        Driver.Add("damage", "damage PART", static (words, _) => Damage(words));
    }

    static async Task<object?> Damage(DriverWords words)
    {
        string name = words.Word();
        if (!Enum.TryParse(name, out SaveChunk part)) throw new DriverException($"The saved game has no part \"{name}\".");
        // A part begins with its number, followed by the length of its hash.
        byte[] head = [0, 0, (byte)part, 0, 32];
        foreach (string file in (string[])["CoreSave.sav", "CoreSave.sav.bak"])
        {
            string path = Path.Combine(App.DataFolder, file);
            byte[] bytes = await Beside.Run(() => File.ReadAllBytes(path));
            int at = bytes.AsSpan().IndexOf(head);
            if (at < 0) throw new DriverException($"{file} has no part \"{name}\".");
            bytes[at + head.Length] = (byte)'?';
            await Beside.Run(() => File.WriteAllBytes(path, bytes));
        }
        return null;
    }
}
