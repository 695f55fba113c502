namespace Quorvik.PlatformServices;

/// <summary>A player, as the platform knows her.</summary>
public abstract class AUser
{
    public event Action<AUser>? OnUserNameChanged;

    public abstract bool IsLoggedIn { get; }

    /// <summary>Null before the platform has told it; an empty one changes nothing.</summary>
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

    /// <summary>One of our languages; null when the platform leaves that to the machine.</summary>
    public abstract string? GetSelectedLanguage();

    /// <summary>Asks the platform once more.</summary>
    public abstract string? RequestUserName();
}
