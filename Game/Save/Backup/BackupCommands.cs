using System.Text.Json.Nodes;
using Quorvik.Core.KVS;
using Quorvik.Core.KVS.IO;

/// <summary>Driver commands that act like support staff who change a player's backup.</summary>
static class BackupCommands
{
    public static void Add() => Driver.Add("backup-from-elsewhere", "backup-from-elsewhere LEVEL", async (words, _) =>
    {
        if (Backend.Embedded is not { } backend) throw new DriverException("The game doesn't use the embedded backend.");
        var mine = new HxKeyValueSaveMemoryStream();
        DefaultSave.Instance.SaveTo(mine);
        var changed = new KeyValueSave(mine);
        new GameState(changed).PlayerXP.PlayerLevel = (int)words.Number();
        var backup = new SelectiveChunkMemoryStream("Another backup", HxVelqorBackupSaveManager.CHUNKS_TO_SAVE);
        changed.SaveTo(backup);
        backend.SetState(HxVelqorManager.HxInstance.VelqorID,
            new JsonObject { ["SaveSource"] = "helpers", ["BackupSave"] = PackedSave.Pack(backup.ToBytes()) });
        await HxVelqorBackupSaveManager.Instance.BackupSaveNow(force: true, overwriteServerFlag: false);
        return null;
    });
}
