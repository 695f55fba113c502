/// <summary>What to say while the player must wait, and after how many seconds; an empty key leaves a line out.</summary>
readonly record struct LoadingPopupContext(string TitleKey = "", string MessageKey = "", float ShowDelay = 0);
