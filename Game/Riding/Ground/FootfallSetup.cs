/// <summary>How to detect that a hoof touches the ground, and where. Offsets are in metres along the leg, starting at the hoof.</summary>
readonly record struct FootfallSetup(FootfallAnimationParam AnimationParam, string FootTransformPath, string KneeTransformPath,
    float RaycastStartOffset, float RaycastEndOffset);

/// <summary>An animation value that is 1 while the hoof carries weight.</summary>
readonly record struct FootfallAnimationParam(string Name)
{
    readonly NameId m_hashID = Name;

    public static implicit operator NameId(FootfallAnimationParam param) => param.m_hashID;
}
