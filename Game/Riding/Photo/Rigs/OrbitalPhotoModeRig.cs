/// <summary>A camera that orbits the horse. The centre of the orbit can be moved, but not through walls.</summary>
sealed class OrbitalPhotoModeRig : APhotoModeRig
{
    const float NoWay = 0.00001f;
    /// <summary>Distance in metres that is kept from walls.</summary>
    const float Room = 0.3f;

    Vector3 m_currentOffset;
    float m_pinchZoomStart;

    public required Orbit OrbitalTransposer { get; init; }
    public required FollowTarget FollowTarget { get; init; }
    /// <summary>The centre of the orbit, a child of this object.</summary>
    public required Transform CameraOffset { get; init; }
    public uint CollisionMask { get; init; } = SolidLayers.Visible;
    /// <summary>Metres per second. PhotoRigs sets it.</summary>
    public float CameraPanSpeed { get; init; } = 0.1f;
    public float CameraPanDampingTime { get; init; } = 0.25f;
    public float CameraPanHorizontalLimit { get; init; } = 4;
    public FloatRange CameraPanVerticalLimit { get; init; } = new(-4, 4);
    public FloatRange FovZoomRange { get; init; } = new(16, 55);
    /// <summary>In degrees. PhotoRigs sets it.</summary>
    public float FovZoomStartValue { get; init; } = 40;

    public override VirtualCamera VirtualCamera => field ??= Owner.GetBelow<VirtualCamera>()!;

    static bool ZoomsByRadius => PhotoModeManager.ActiveZoomMode == PhotoModeManager.ZoomMode.OrbitalRadius;
    FloatRange Radius => new(OrbitalTransposer.Radius.Min, OrbitalTransposer.Radius.Max);
    FloatRange ZoomRange => ZoomsByRadius ? Radius : FovZoomRange;

    /// <summary>What the zoom changes: either the distance or the field of view.</summary>
    float Zoomed
    {
        get => ZoomsByRadius ? OrbitalTransposer.Radius.Value : VirtualCamera.Lens.FieldOfView;
        set
        {
            if (ZoomsByRadius) OrbitalTransposer.Radius.Value = value;
            else VirtualCamera.Lens = VirtualCamera.Lens with { FieldOfView = value };
        }
    }

    public override void Activate(Transform followTarget, bool resetCamera, float initialHorizontalAngle)
    {
        Owner.Active = true;
        FollowTarget.SetFollowTarget(followTarget, true, false);
        // Without this, the camera would start at its last position and move from there to the horse.
        Transform.Position = followTarget.Position + FollowTarget.Offset;
        if (!resetCamera) return;
        // Resets the offset too: otherwise the horse could be outside the picture.
        m_currentOffset = CameraOffset.LocalPosition = default;
        OrbitalTransposer.Turn.Value = initialHorizontalAngle;
        if (!ZoomsByRadius) SetOrbitalRadiusNormalised(0.5f);
        SetNormalisedZoom(ZoomsByRadius ? 0.5f : Normalised(FovZoomStartValue, FovZoomRange));
    }

    public override float GetHorizontalAngle() => OrbitalTransposer.Turn.Value;

    public override void OnCameraPan(Vector2 panAmount, float unscaledDeltaTime)
    {
        var right = Vector3.Transform(Vector3.UnitX, VirtualCamera.Pose.Rotation);
        m_currentOffset += (right * panAmount.X + Vector3.UnitY * panAmount.Y) * (CameraPanSpeed * unscaledDeltaTime);
        float aside = new Vector2(m_currentOffset.X, m_currentOffset.Z).Length();
        if (aside > CameraPanHorizontalLimit)
            m_currentOffset *= new Vector3(CameraPanHorizontalLimit / aside, 1, CameraPanHorizontalLimit / aside);
        m_currentOffset.Y = CameraPanVerticalLimit.Clamp(m_currentOffset.Y);
        StayBeforeWalls();
        float share = 1 - MathF.Exp(-unscaledDeltaTime / CameraPanDampingTime);
        CameraOffset.LocalPosition += (m_currentOffset - CameraOffset.LocalPosition) * share;
    }

    public override void OnPinchZoomStart() => m_pinchZoomStart = Zoomed;

    public override void OnPinchZoom(float normalisedZoomOffset)
    {
        if (normalisedZoomOffset != 0) Zoomed = ZoomRange.Clamp(m_pinchZoomStart / normalisedZoomOffset);
    }

    public override float GetNormalisedZoom() => Normalised(Zoomed, ZoomRange);
    public override void SetNormalisedZoom(float normalisedValue) => Zoomed = ZoomRange.LerpUnclamped(normalisedValue);

    public void SetOrbitalRadiusNormalised(float normalisedValue) =>
        OrbitalTransposer.Radius.Value = Radius.LerpUnclamped(normalisedValue);

    /// <summary>
    /// Keeps the centre of the orbit in front of walls. The distance is measured from the horse; measured from the current centre, the
    /// camera would swing back and forth at a wall.
    /// </summary>
    void StayBeforeWalls()
    {
        float distance = m_currentOffset.Length();
        if (distance <= NoWay) return;
        var way = m_currentOffset / distance;
        if (Physics.Find(new(CameraOffset.Parent!.Position, way, distance + Room, CollisionMask), out var hit))
            m_currentOffset = way * MathF.Max(0, hit.Distance - Room);
    }
}
