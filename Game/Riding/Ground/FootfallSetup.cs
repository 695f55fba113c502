/// <summary>How to find out that a hoof comes down, and on what. Offsets are metres along the leg, from the hoof on.</summary>
readonly record struct FootfallSetup(FootfallAnimationParam AnimationParam, string FootTransformPath, string KneeTransformPath,
    float RaycastStartOffset, float RaycastEndOffset);

/// <summary>The value of an animation that is 1 while a hoof carries.</summary>
readonly record struct FootfallAnimationParam(string Name)
{
    readonly NameId m_hashID = Name;

    public static implicit operator NameId(FootfallAnimationParam param) => param.m_hashID;
}
