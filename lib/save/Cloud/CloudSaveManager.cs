namespace Quorvik.CloudSave;

/// <summary>Keeps a copy of the player's save in the cloud and makes sure that the player continues only one of the two.</summary>
public sealed class CloudSaveManager : Component
{
    static CloudSaveManager? s_instance;

    ICloudSaveFactory m_factory = null!;
    ICloudSavePlatform m_platform = null!;

    public static CloudSaveManager Instance => HasInstance ? s_instance!
        : throw new InvalidOperationException("CloudSaveManager: Not initialized. Please call CloudSaveManager.InitialiseInstance first.");
    public static bool HasInstance => s_instance;
    public static ICloudSaveFactory Factory => Instance.m_factory;
    public static ICloudSavePlatform Platform => Instance.m_platform;

    /// <summary>Must be called exactly once in each run of the program.</summary>
    public static void InitialiseInstance(ICloudSaveFactory factory)
    {
        if (HasInstance)
            throw new InvalidOperationException(
                "CloudSaveManager: Already Initialized. Don't call CloudSaveManager.InitialiseInstance twice.");
        s_instance = new();
        Scenes.Kept.Add(new SceneObject(nameof(CloudSaveManager)) { s_instance });
        s_instance.Initialise(factory);
    }

    public void Initialise(ICloudSaveFactory factory)
    {
        m_factory = factory;
        var platform = new AndroidCloudSavePlatform();
        Owner.Add(platform);
        m_platform = platform;
        m_platform.Initialise();
    }

    [AtStart]
    static void Reset() => s_instance = null;
}
