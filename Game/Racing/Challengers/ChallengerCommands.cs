/// <summary>Driver commands for challengers.</summary>
static class ChallengerCommands
{
    public static void Add()
    {
        Driver.Add("stranger", "stranger MODE STARS [EVENT], stranger greet", static words =>
        {
            string word = words.Word();
            if (word == "greet") Greet();
            else NPCChallengerToyManager.Next = (Enum.Parse<GameMode>(word, ignoreCase: true), (int)words.Number(), words.HasMore
                ? words.Word() : "");
        });
        Driver.AddState("strangers", static () => GameplaySystemsManager.GetSystem<NPCChallengerToyManager>() is { } strangers ? new
        {
            pause = strangers.Pause, count = strangers.Challengers.Count, said = GameHUD.Current?.SpeechBubble.Said,
            waiting = strangers.Challengers.Select(static one => new
            {
                mode = $"{one.GameMode}", id = one.ChallengerData.EventID, stars = one.ChallengerData.StarGoal,
                state = $"{one.ChallengerData.ChallengeEntered}", offers = one.InSpeechRange, place = new[] { one.WorldPosition.X,
                    one.WorldPosition.Z },
            }),
        } : null);
        Driver.AddState("challenge", static () => NPCChallengerManager.Instance.CurrentChallenger is { } one
            ? new { mode = $"{one.GameMode}", id = one.EventID, stars = one.StarGoal, state = $"{one.ChallengeEntered}" } : null);
    }

    /// <summary>Moves the player in front of the first challenger.</summary>
    static void Greet()
    {
        if (GameplaySystemsManager.GetSystem<NPCChallengerToyManager>()?.Challengers.FirstOrDefault() is not { } stranger)
            throw new DriverException("There is no challenge in the valley.");
        var way = stranger.Transform.Forward;
        MountHorseManager.Instance?.PlayerHorse.HorseController.OverridePositionAndRotation(
            Ground.Below(stranger.WorldPosition + way * 5 + new Vector3(0, 2, 0)), Angles.Yaw(Angles.Heading(-way)));
    }
}
