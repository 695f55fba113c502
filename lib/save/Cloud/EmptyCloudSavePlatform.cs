namespace Quorvik.CloudSave;

/// <summary>Keeps no copy at all. This game doesn't use it.</summary>
public sealed class EmptyCloudSavePlatform : ACloudSavePlatform
{
    public override void Initialise() { }
    public override Task Load() => Task.CompletedTask;
    public override void SaveCurrent() { }
}
