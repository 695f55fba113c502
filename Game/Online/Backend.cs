using System.Text;
using Quorvik.Backend;
using Quorvik.Core;
using Quorvik.StandIns;

/// <summary>Connects the game to the backend; without an address, to a simulated one within the game.</summary>
static class Backend
{
    /// <summary>Null when the game uses a real backend.</summary>
    public static EmbeddedBackend? Embedded { get; private set; }

    public static void Open(ConnectionConfig config)
    {
        if (config.ServerURL.Length > 0 || Embedded != null) return;
        GuardedClock.LoadStored();
        GuardedClock.Remember();
        App.FocusChanged += static _ => GuardedClock.Remember();
        string content = Bundle.OpenNow(Path.Combine(App.ContentFolder, "backend.bundle"))?.Load<string>("Backend") ?? "{}";
        Embedded = new(() => BackendContent.Read(content), Path.Combine(App.DataFolder, "backend.json"),
            static () => GuardedClock.Now, config.AppKey, SigningKey(config));
        Embedded.Prepare();
        BackendCommands.ApplyRequestedFailure(Embedded);
        BackendTransport.Embed(Embedded);
        config.ServerURL = EmbeddedBackend.Address;
    }

    /// <summary>
    /// The key with which requests are signed. It is computed in the same way as in the client; a real backend knows it too.
    /// </summary>
    static byte[] SigningKey(ConnectionConfig config)
    {
        byte[] key = new byte[config.AppSecretBytes.Length];
        for (int i = 0; i < key.Length && i < config.ControlBytes.Length; i++)
            key[i] = (byte)(config.AppSecretBytes[i] ^ config.ControlBytes[i]);
        return Encoding.ASCII.GetBytes(Convert.ToHexStringLower(key));
    }

    [AtStart]
    static void Reset()
    {
        Embedded = null;
        NetworkState.MakeConnectivity = static () => new EmbeddedConnectivity();
    }
}
