namespace Quorvik.PlatformServices;

/// <summary>The player as the platform knows them.</summary>
public abstract class AUser
{
    public event Action<AUser>? OnUserNameChanged;

    public abstract bool IsLoggedIn { get; }

    /// <summary>Null until the platform has reported it. An empty name is ignored.</summary>
    public string? UserName
    {
        get;
        protected set
        {
            if (string.IsNullOrEmpty(value) || value == field) return;
            field = value;
            OnUserNameChanged?.Invoke(this);
        }
    }

    /// <summary>
    /// The player's language on the platform, as one of the game's languages; null if the platform has no such setting.
    /// </summary>
    public abstract string? GetSelectedLanguage();

    /// <summary>Asks the platform again.</summary>
    public abstract string? RequestUserName();
}
