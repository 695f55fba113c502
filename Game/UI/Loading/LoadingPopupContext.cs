using Quorvik.Localisation;

/// <summary>The text to show while the player waits, and the seconds after which it appears. A text without a key is left out.</summary>
readonly record struct LoadingPopupContext(LocalisedValue Title = default, LocalisedValue Message = default, float ShowDelay = 0)
{
    public LoadingPopupContext(string titleKey, object[]? titleArguments, string messageKey, object[]? messageArguments, float showDelay)
        : this(new(titleKey, titleArguments), new(messageKey, messageArguments), showDelay) { }
}
