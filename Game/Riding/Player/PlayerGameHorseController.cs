/// <summary>Turns the player's input into speed, turns and stops of the horse, and handles refusals at obstacles.</summary>
sealed partial class PlayerGameHorseController : AGameplaySystem
{
    const float AUTO_SPRINT_COOLDOWN = 0.4f;
    /// <summary>In seconds: how long the player must hold the button for faster to get another gait, and then each further one.</summary>
    const float LongPress = 1.1f, NextGait = 0.7f;
    /// <summary>The share of a right angle above which a wider angle doesn't make the horse turn any faster.</summary>
    const float HalfTurn = 0.58f;
    /// <summary>The seconds after which a horse stops backing up without further input; this is about three metres.</summary>
    const float BacksFor = 3.3f;
    /// <summary>
    /// A horse that has stopped at a closed border stands until the player lets go, or steers by as many degrees to the side.
    /// </summary>
    const float OtherWay = 35;
    /// <summary>The share of its speed that a horse keeps in a bush.</summary>
    const float SpeedInBush = 0.75f;

    /// <summary>Inputs that are blocked for lack of stamina until the player releases the button.</summary>
    [Flags]
    enum StaminaBasedInputState : byte { None = 0, SprintInput = 1, QuickTurnInput = 2 }

    /// <summary>
    /// A horse that gets on by fewer metres in so many seconds is pinned, if there is an obstacle nearer than the last number, in metres.
    /// </summary>
    const float Progress = 1, Patience = 3, Near = 2.2f;
    /// <summary>If a horse refuses twice within so many metres, it makes room.</summary>
    const float SamePlace = 4;

    static bool s_isQuickTurnControlsActive;

    GameHorseController? m_horse;
    HxPlayerInput m_playerInput = null!;
    Transform m_cameraTransform = null!;
    int m_targetGaitIndex, m_minimumGaitRestriction = -1, m_fastestGaitIndex;
    StaminaBasedInputState m_inputLockState, m_prevInputState;
    float m_autoSprintCooldown, m_refusalCooldown, m_backsUpAlone, m_heldFor;
    bool m_wasQuickTurning, m_backsUpAfterRefusal, m_standsAtBorder;
    /// <summary>Whether the horse can't go on from where it stands, and whether it backs up by itself for that reason.</summary>
    bool m_needsRoom, m_makesRoom;
    /// <summary>Where the horse has hardly moved, and for how many seconds the player has asked it to move there.</summary>
    Vector3 m_stoodAt;
    float m_pinnedFor;
    /// <summary>Where the horse has refused; null once it has left that place.</summary>
    Vector3? m_refusedAt;
    /// <summary>The direction over the fence from which the horse backs away.</summary>
    Vector3? m_runUp;

    /// <summary>Seconds for which the horse ignores the controls after a refusal.</summary>
    public float HorseRefusalDuration { get; init; } = 1;

    /// <summary>Raised when the player asks for another gait. Argument: its index.</summary>
    public event Action<int>? OnTargetGaitIndexChanged;
    public static event Action<bool>? OnSprintChanged, OnQuickTurnChanged;
    public static event Action? OnJumpRefusal;

    /// <summary>True while the player holds the button for sharp turns and steers.</summary>
    public static bool IsQuickTurnControlActive => s_isQuickTurnControlsActive;
    public bool IsSprintButtonLocked => m_inputLockState.HasFlag(StaminaBasedInputState.SprintInput);
    public bool IsQuickTurnButtonLocked => m_inputLockState.HasFlag(StaminaBasedInputState.QuickTurnInput);
    public int TargetGaitIndex => m_targetGaitIndex;
    /// <summary>Whether the horse backs up by itself.</summary>
    public bool MakesRoom => m_makesRoom;
    /// <summary>Null until the first frame of the ride.</summary>
    internal Bushes? Bushes { get; set; }
    internal FenceBeside FenceBeside { get; } = new();
    internal TurnOnTheSpot TurnOnTheSpot { get; } = new();
    internal RiddenLine Line { get; } = new();
    internal CurveAhead CurveAhead { get; } = new();

    internal void RaiseTargetGaitIndexChanged(int gait) => OnTargetGaitIndexChanged?.Invoke(gait);
    internal static void RaiseSprintChanged(bool isActive) => OnSprintChanged?.Invoke(isActive);

    public void SetControlledHorse(GameHorseController? horse)
    {
        if (m_horse)
        {
            m_targetGaitIndex = 0;
            m_horse.SetDesiredGaitIndex(0);
            m_horse.OwningPlayerGameHorseController = null;
            m_horse.OnPlaced -= OnHorsePlaced;
        }
        m_horse = horse;
        if (horse == null) return;
        horse.OwningPlayerGameHorseController = this;
        horse.OnPlaced += OnHorsePlaced;
        m_fastestGaitIndex = horse.ForwardGaits.Count - 1;
        m_minimumGaitRestriction = 1 - horse.BackwardGaits.Count;
        (m_currentStretch, m_prevPosition) = (0, null);
        UpdateCurrentZoneID(force: true);
    }

    public void SetTargetGaitIndex(int gait)
    {
        if (m_horse == null) return;
        gait = Math.Clamp(gait, 1 - m_horse.BackwardGaits.Count, m_fastestGaitIndex);
        if (gait == m_targetGaitIndex) return;
        m_targetGaitIndex = gait;
        m_horse.ComesDownGently = gait == 0;
        m_horse.SetDesiredGaitIndex(gait);
    }

    /// <summary>Sets the slowest gait that the player can choose; the tutorial raises it.</summary>
    public void SetMinimumGaitLock(int gait) => m_minimumGaitRestriction = gait;

    public void StopHorse(bool zeroOutVelocity)
    {
        m_needsRoom = m_makesRoom = m_backsUpAfterRefusal = false;
        SetTargetGaitIndex(0);
        if (zeroOutVelocity) m_horse?.OverrideSpeed(0);
    }

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Early;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => GameplaySystemFlag.Init | GameplaySystemFlag.Update;

    public override Task SystemInit(IGameModeContext? mode)
    {
        m_playerInput = HxPlayerInput.Instance;
        m_cameraTransform = CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera)!.Transform;
        m_minimumGaitRestriction = -1;
        BeginJourney(mode);
        return Task.CompletedTask;
    }

    public override void UpdateSystem()
    {
        if (!m_horse || Clock.Delta <= 0) return;
        m_refusalCooldown -= Clock.Delta;
        m_autoSprintCooldown -= Clock.Delta;
        m_standsAtBorder = m_standsAtBorder && InsistsOnBorder(m_horse);
        if (m_refusedAt is { } refused && Vector3.Distance(refused, m_horse.GetCurrentPosition()) > SamePlace) m_refusedAt = null;
        bool insists = m_needsRoom && m_refusalCooldown <= 0 && IsAskedToGo;
        if (m_refusalCooldown <= 0) m_needsRoom = false;
        if (IsPinned(m_horse) || insists) MakeRoom(m_horse);
        bool listens = m_refusalCooldown <= 0 && !m_standsAtBorder;
        BackUpAfterRefusal(listens);
        if (m_makesRoom) listens &= !BackUpByItself(m_horse);
        bool maySprint = listens && UpdateGaitInput(m_horse);
        EndBackingUp(m_horse);
        bool turnsQuickly = m_playerInput.IsHeld(HxInputAction.QuickTurn);
        bool starts = listens && m_playerInput.IsHeld(HxInputAction.HorseGaitUp), stops = listens
            && m_playerInput.IsHeld(HxInputAction.HorseGaitDown);
        UpdateQuickStartStopAndQuickTurn(m_horse, starts, stops, listens && turnsQuickly, maySprint);
        UpdateTurning(m_horse, turnsQuickly);
        UpdateJourney(m_horse);
        if (m_horse.IsReallyQuickTurning == m_wasQuickTurning) return;
        m_wasQuickTurning = !m_wasQuickTurning;
        OnQuickTurnChanged?.Invoke(m_wasQuickTurning);
    }

    /// <summary>
    /// Changes the target gait. Returns true if the player asks for more than the fastest gait, so that the horse may sprint.
    /// </summary>
    bool UpdateGaitInput(GameHorseController horse)
    {
        int gait = m_targetGaitIndex;
        if (m_playerInput.WasPressedThisFrame(HxInputAction.HorseGaitUp))
            gait = Math.Max(m_minimumGaitRestriction, Math.Min(gait + 1, m_fastestGaitIndex));
        else if (m_playerInput.WasPressedThisFrame(HxInputAction.HorseGaitDown)) gait = Math.Max(m_minimumGaitRestriction, gait - 1);
        if (gait == m_targetGaitIndex) return gait == m_fastestGaitIndex && (horse.IsSprintInputActive || m_autoSprintCooldown <= 0);
        m_targetGaitIndex = gait;
        horse.ComesDownGently = false;
        horse.SetDesiredGaitIndex(gait);
        m_autoSprintCooldown = AUTO_SPRINT_COOLDOWN;
        return false;
    }

    /// <summary>Whether the player still wants to go straight on after the horse has stopped at a closed border.</summary>
    bool InsistsOnBorder(GameHorseController horse)
    {
        var stick = m_playerInput.GetVector2Value(HxInputAction.CameraRelativeHorseSteering);
        if (stick == default && !m_playerInput.IsHeld(HxInputAction.HorseGaitUp) || m_playerInput.IsHeld(HxInputAction.HorseGaitDown))
            return false;
        var way = stick == default ? horse.CharacterMotor.Forward
            : Vector3.Transform(new(stick.X, 0, stick.Y), m_cameraTransform.Rotation);
        return MathF.Abs(Angles.Between(Angles.Heading(way), horse.GetCurrentYRotAngle())) < OtherWay
            && HorseObstacleManager.Instance?.GetObstacleDataForHorse(horse).IsBorder == true;
    }

    /// <summary>A press to go backwards right after a refusal isn't lost: the horse backs up as soon as it obeys again.</summary>
    void BackUpAfterRefusal(bool listens)
    {
        if (listens)
        {
            if (m_backsUpAfterRefusal) SetTargetGaitIndex(Math.Max(m_minimumGaitRestriction, -1));
            m_backsUpAfterRefusal = false;
        }
        else if (m_playerInput.WasPressedThisFrame(HxInputAction.HorseGaitDown)) m_backsUpAfterRefusal = true;
        else if (!m_makesRoom && m_playerInput.WasPressedThisFrame(HxInputAction.HorseGaitUp)) m_backsUpAfterRefusal = false;
    }

    bool IsAskedToGo => m_playerInput.IsHeld(HxInputAction.HorseGaitUp)
        || m_playerInput.GetVector2Value(HxInputAction.CameraRelativeHorseSteering) != default;

    /// <summary>
    /// Whether the player has urged and steered the horse for some time, but it hardly moves: it is pressed against a fence, for example.
    /// </summary>
    bool IsPinned(GameHorseController horse)
    {
        var place = horse.GetCurrentPosition();
        if (m_makesRoom || Vector3.Distance(place, m_stoodAt) > Progress) (m_stoodAt, m_pinnedFor) = (place, 0);
        else m_pinnedFor = MathF.Max(m_pinnedFor + (IsAskedToGo ? Clock.Delta : -Clock.Delta), 0);
        return m_pinnedFor > Patience;
    }

    void MakeRoom(GameHorseController horse)
    {
        m_pinnedFor = 0;
        if (m_minimumGaitRestriction < 0 && HorseObstacleManager.Instance?.GetObstacleDataForHorse(horse)
            is { ObstacleDetected: true, IsBorder: false, HitDistance: < Near })
            m_makesRoom = m_backsUpAfterRefusal = true;
    }

    /// <summary>
    /// A horse that can't go on from a halt backs up by some steps. If the player still holds the key for forwards then, it canters,
    /// because it may have enough room to jump now. Pressing a key meanwhile changes nothing. Returns false when it listens again.
    /// </summary>
    bool BackUpByItself(GameHorseController horse)
    {
        if (m_backsUpAfterRefusal || m_targetGaitIndex < 0 && m_backsUpAlone < BacksFor) return true;
        m_makesRoom = false;
        if (m_targetGaitIndex == 0 && m_playerInput.IsHeld(HxInputAction.HorseGaitUp)
            && GameManager.GetCurrentGameMode() != GameMode.BarrelRacing)
            SetTargetGaitIndex(horse.MinJumpTargetGait);
        return false;
    }

    /// <summary>
    /// A horse that backs away from a fence turns until it could jump it. Without that, it would only reach the same corner again.
    /// </summary>
    Vector3? BacksAwayFrom(GameHorseController horse)
    {
        if (m_runUp == null && HorseObstacleManager.FindJump(horse, leastCosAngle: 0.25f, out var over)) m_runUp = over;
        return m_runUp;
    }

    /// <summary>
    /// One press backs the horse by a few steps. It only continues while the player holds the key, and ends before an obstacle.
    /// </summary>
    void EndBackingUp(GameHorseController horse)
    {
        if (m_targetGaitIndex < 0 && !HorseObstacleManager.HasRoomBehind(horse)) SetTargetGaitIndex(0);
        bool isHeld = m_playerInput.IsHeld(HxInputAction.HorseGaitDown);
        m_backsUpAlone = m_targetGaitIndex < 0 && (m_makesRoom || !isHeld) ? m_backsUpAlone + Clock.Delta : 0;
        if (m_backsUpAlone >= BacksFor && !isHeld) SetTargetGaitIndex(0);
        if (m_targetGaitIndex >= 0) m_runUp = null;
    }

    void UpdateQuickStartStopAndQuickTurn(GameHorseController horse, bool starts, bool stops, bool turnsQuickly, bool maySprint)
    {
        var input = (starts && maySprint ? StaminaBasedInputState.SprintInput : 0)
            | (turnsQuickly ? StaminaBasedInputState.QuickTurnInput : 0);
        m_inputLockState &= ~(m_prevInputState & ~input);
        var status = horse.GetStaminaStatus();
        if (status == GameHorseController.StaminaStatus.Full) m_inputLockState = 0;
        else if (status == GameHorseController.StaminaStatus.Exhausted) m_inputLockState |= input;
        m_prevInputState = input;
        var free = input & ~m_inputLockState;
        horse.SetSprint(free.HasFlag(StaminaBasedInputState.SprintInput));
        horse.SetQuickTurnActive(free.HasFlag(StaminaBasedInputState.QuickTurnInput));
        bool urgesOn = starts && (m_targetGaitIndex == m_fastestGaitIndex || HorseObstacleManager.HeadsForJump(horse));
        horse.SetQuickStartActive(urgesOn);
        horse.SetQuickStopActive(stops);
        m_heldFor = starts ? m_heldFor + Clock.Delta : 0;
        FollowSpeed(horse, starts && (urgesOn || m_heldFor > (m_targetGaitIndex == 0 ? NextGait : LongPress)), stops);
    }

    /// <summary>
    /// While the player brakes with a held button, the target gait follows the horse's actual speed. While the player holds the button for
    /// faster, the horse goes on to the next gait after some time, so that the player can choose each of them. Only before a fence does it
    /// speed up at once.
    /// </summary>
    void FollowSpeed(GameHorseController horse, bool starts, bool stops)
    {
        if (stops && m_targetGaitIndex > 0)
        {
            int slower = Math.Max(m_targetGaitIndex - 1, m_minimumGaitRestriction);
            if (horse.CurrentSpeed <= horse.GetDesiredGaitStats(slower).Speed) m_targetGaitIndex = slower;
        }
        else if (starts && m_targetGaitIndex < m_fastestGaitIndex
            && horse.CurrentSpeed >= horse.GetDesiredGaitStats(m_targetGaitIndex).Speed)
        {
            m_targetGaitIndex++;
            m_heldFor = LongPress - NextGait;
            m_autoSprintCooldown = AUTO_SPRINT_COOLDOWN;
        }
    }

    /// <summary>
    /// Returns the share of the angle between the camera's direction and the stick's direction that the horse turns. Horses follow small
    /// angles much more slowly than large ones, so this curve makes the turning speed grow evenly with the stick. A fully pushed stick
    /// gives the whole angle.
    /// </summary>
    static float ShareOfStick(float stick) =>
        stick >= 1 ? 1 : HalfTurn * MathF.Sqrt(stick) + (1 - HalfTurn) * MathF.Pow(stick, 8);

    /// <summary>
    /// Steers the horse: a slightly pushed stick leads mostly in the camera's direction, a fully pushed one in the direction of the stick.
    /// </summary>
    void UpdateTurning(GameHorseController horse, bool turnsQuickly)
    {
        var stick = m_playerInput.GetVector2Value(HxInputAction.CameraRelativeHorseSteering);
        s_isQuickTurnControlsActive = turnsQuickly && stick != default;
        int gait = m_targetGaitIndex;
        var direction = horse.CharacterMotor.Forward;
        bool steers = stick != default && !m_standsAtBorder && !m_makesRoom;
        if (steers)
        {
            var way = Vector3.Transform(new(stick.X, 0, stick.Y), m_cameraTransform.Rotation);
            direction = Utils.Slerp(m_cameraTransform.Forward, way, ShareOfStick(stick.Length()));
            if (gait is 0) gait = 1;
            Line.Forget();
        }
        else if (gait < 0) direction = BacksAwayFrom(horse) ?? direction;
        var turn = steers && gait == 1 || gait == 0 ? direction : gait > 0 ? horse.WayRound : null;
        horse.StepsAside = TurnOnTheSpot.Turn(horse, turn, out var turned);
        if (horse.StepsAside != null)
        {
            horse.SetDesiredRotationAngle(Angles.Heading(turned));
            horse.SetDesiredSpeed(horse.GetDesiredGaitStats(gait).Speed);
            return;
        }
        direction = FenceBeside.Lead(horse, direction, steers && gait > 0 ? stick.X : 0, canters: gait >= horse.MinJumpTargetGait);
        float speed = horse.GetDesiredGaitStats(gait).Speed;
        // Some bushes stand right in front of a fence, for which the horse needs its speed.
        if ((Bushes ??= Bushes.Find()).Cover(horse.GetCurrentPosition()) && !HorseObstacleManager.HeadsForJump(horse)) speed *= SpeedInBush;
        // To back up, the horse keeps its heading and gets a negative speed.
        if (horse.ObstacleAvoidanceHandler!.ApplyDesiresToHorseWithObstacleAvoidance(horse, direction, gait < 0 ? -speed : speed)) Refuse();
    }

    void Refuse()
    {
        m_targetGaitIndex = 0;
        m_standsAtBorder = true;
        if (m_refusalCooldown <= 0)
        {
            // After a single press it only stands there: the player doesn't expect that the key for forwards leads backwards.
            m_needsRoom = m_horse!.SetsOff || m_refusedAt != null;
            m_refusedAt = m_horse.GetCurrentPosition();
            m_horse.ShowRefusal();
            OnJumpRefusal?.Invoke();
        }
        m_refusalCooldown = HorseRefusalDuration;
    }

    [AtStart]
    static void Reset()
    {
        s_isQuickTurnControlsActive = false;
        OnSprintChanged = OnQuickTurnChanged = null;
        OnJumpRefusal = null;
        OnPlayerZoneChanged = null;
        OnDistanceTravelled = null;
    }
}
