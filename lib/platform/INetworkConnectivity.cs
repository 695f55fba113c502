namespace Quorvik.Platform;

/// <summary>Tells whether the machine is connected.</summary>
public interface INetworkConnectivity
{
    bool GetNetworkState();
    /// <param name="changed">Called on the main thread.</param>
    void Start(Action<bool> changed);
    void Stop();
}
