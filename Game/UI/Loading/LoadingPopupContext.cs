using Quorvik.Localisation;

/// <summary>What to say while the player must wait, and after how many seconds; a text without a key is left out.</summary>
readonly record struct LoadingPopupContext(LocalisedValue Title = default, LocalisedValue Message = default, float ShowDelay = 0)
{
    public LoadingPopupContext(string titleKey, object[]? titleArguments, string messageKey, object[]? messageArguments, float showDelay)
        : this(new(titleKey, titleArguments), new(messageKey, messageArguments), showDelay) { }
}
