using Quorvik.Graphics;

enum AvatarPortraitPose { Default, Talking }

/// <summary>Talk is how she stands in a conversation: the picture of PortraitFrame.</summary>
enum AvatarPortraitType { Head, Body, Talk }

/// <summary>What she feels and where she looks, by the names of conversations; nothing for her usual face.</summary>
readonly record struct AvatarPortraitFace(string Expression, string Eyes);

/// <summary>A portrait of a rider.</summary>
sealed class AvatarPortraitData(AvatarModel avatarModel, AvatarPortraitPose pose, AvatarPortraitType portraitType, bool isMannequin,
    AvatarPortraitFace face = default)
    : IPortraitVisualData<AvatarPortraitData, AvatarPortraitHash>
{
    readonly AvatarPortraitHash m_hash = new(Game.LookKey.Of(avatarModel.EquippedCosmetics), pose, portraitType, isMannequin, face);

    // The picture is taken later, and must show what was asked for.
    public AvatarModel AvatarModel { get; } = new(avatarModel);
    public AvatarPortraitPose Pose => pose;
    public AvatarPortraitType PortraitType => portraitType;
    /// <summary>A mannequin wears what the rider does.</summary>
    public bool IsMannequin => isMannequin;
    public AvatarPortraitFace Face => face;

    public AvatarPortraitHash GetHash() => m_hash;

    public int CompareTo(AvatarPortraitData other) =>
        PortraitType != other.PortraitType ? PortraitType.CompareTo(other.PortraitType) : IsMannequin.CompareTo(other.IsMannequin);
}

/// <summary>Equal when two portraits of riders show the same. Names play no part.</summary>
readonly record struct AvatarPortraitHash(string Look, AvatarPortraitPose Pose, AvatarPortraitType PortraitType, bool IsMannequin,
    AvatarPortraitFace Face);
