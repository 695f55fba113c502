/// <summary>What the driver can do with strangers.</summary>
static class ChallengerCommands
{
    public static void Add()
    {
        Driver.Add("stranger", "stranger MODE STARS", static words =>
            NPCChallengerToyManager.Next = (Enum.Parse<GameMode>(words.Word(), ignoreCase: true), (int)words.Number()));
        Driver.Tell("strangers", static () => GameplaySystemsManager.GetSystem<NPCChallengerToyManager>() is { } strangers ? new
        {
            pause = strangers.Pause, count = strangers.Challengers.Count, said = GameHUD.Current?.SpeechBubble.Said,
            waiting = strangers.Challengers.Select(static one => new
            {
                mode = $"{one.GameMode}", id = one.ChallengerData.EventID, stars = one.ChallengerData.StarGoal,
                state = $"{one.ChallengerData.ChallengeEntered}", offers = one.InSpeechRange, place = one.WorldPosition,
                heading = Angles.Heading(one.Transform.Forward),
            }),
        } : null);
        Driver.Tell("challenge", static () => NPCChallengerManager.Instance.CurrentChallenger is { } one
            ? new { mode = $"{one.GameMode}", id = one.EventID, stars = one.StarGoal, state = $"{one.ChallengeEntered}" } : null);
    }
}
