/// <summary>Driver commands for the weekly event.</summary>
static class CommunityCommands
{
    static readonly Dictionary<string, GameMode> s_modes = new() { ["barrels"] = GameMode.BarrelRacing, ["flags"] = GameMode.FlagChase };

    public static void Add()
    {
        Driver.Add("rosettes", "rosettes barrels|flags 120", static words =>
        {
            if (!s_modes.TryGetValue(words.Word(), out var mode)) throw new DriverException("The type of race must be barrels or flags.");
            INPCCommunityModel model = mode == GameMode.FlagChase ? GameState.Instance.FlagChasesModel
                : GameState.Instance.BarrelRacingModel;
            model.CurrentCommunityPoints = (int)words.Number();
        });
        Driver.AddState("week", static () =>
        {
            var community = NPCCommunityManager.Instance;
            var game = GameState.Instance;
            return new
            {
                theme = community.GetStyleEvent(GameMode.BarrelRacing)?.EventID,
                secondsLeft = community.GetTimeTillEventExpires().TotalSeconds,
                barrels = game.BarrelRacingModel.CurrentCommunityPoints, barrelsWon = game.BarrelRacingModel.RewardsClaimed,
                flags = game.FlagChasesModel.CurrentCommunityPoints, flagsWon = game.FlagChasesModel.RewardsClaimed,
                // The horse's usual tack, and that of the current ride.
                own = TackOf(PlayerHorseManager.HorseCollection.GetHorse(PlayerHorseManager.HorseCollection.CurrentRidingHorseID)),
                ridden = TackOf(GameplaySystemsManager.GetSystem<GameManager>()?.CurrentHorse),
            };
        });
    }

    static string TackOf(PlayerHorseModel? horse) => horse == null ? "" : string.Join(' ', horse.EquippedCosmetics.Values.Order());
}
