namespace Quorvik.StandIns;

/// <summary>Reports whether the machine is connected to a network.</summary>
public interface INetworkConnectivity
{
    bool GetNetworkState();
    /// <param name="changed">Called on the main thread.</param>
    void Start(Action<bool> changed);
    void Stop();
}
