using Game;
using HorseMotion;
using RiderMotion;

/// <summary>Places the horse Lunessa and the girl Zephine at the gate for the player's first ride there.</summary>
sealed class GateGuests : Component
{
    /// <summary>Positions relative to the gate, as seen by an arriving player: metres to the right, and metres behind the gate.</summary>
    static readonly Vector2 s_lunessa = new(3.4f, -1.3f), s_zephine = new(3, 1.2f);
    const string Lunessa = "lunessa";
    static readonly NameId s_greet = "Greet";

    readonly Horse3DInstancePOI m_lunessa;
    readonly AvatarGestures m_zephine;

    GateGuests(Horse3DInstancePOI lunessa, AvatarGestures zephine) => (m_lunessa, m_zephine) = (lunessa, zephine);

    /// <param name="gate">The parent for both.</param>
    public static SceneObject Build(Vector3 gate, out GateGuests guests)
    {
        var way = ValleyMap.Current.Start.Position - gate;
        float heading = Angles.Heading(way);
        var lunessa = Horses.Build(out Horse3DInstancePOI horse);
        (horse.CustomHorseID, horse.TackHidden) = (Lunessa, true);
        lunessa.Transform.Place(At(s_lunessa), Angles.Yaw(heading + 14));
        horse.Animator!.Set = HorseMotions.AtHome;
        var habits = new HorseAtHome { Animator = horse.Animator };
        lunessa.Add(habits);
        habits.Show(CustomHorseManager.Instance.GetCustomHorseModel(Lunessa)!);
        var zephine = Avatars.Build(ValleyPeople.Zephine);
        zephine.Transform.Place(At(s_zephine), Angles.Yaw(heading - 6));
        return new("Guests") { lunessa, zephine, (guests = new(horse, zephine.Get<AvatarGestures>()!)) };

        Vector3 At(Vector2 place)
        {
            var aside = Vector3.Transform(new(-place.Y, 0, -place.X), Angles.Yaw(heading));
            return Ground.Below(gate + aside + new Vector3(0, 20, 0)) - gate;
        }
    }

    /// <summary>Lunessa answers the player's horse, and Zephine waves.</summary>
    public void PlayGreeting()
    {
        m_lunessa.Animator?.Fire(s_greet);
        Audio.Once(GameSounds.Find(GameSounds.Whinny));
        m_zephine.Play(Gesture.Wave, 1.8f);
    }
}
