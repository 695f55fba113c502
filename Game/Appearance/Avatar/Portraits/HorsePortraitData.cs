using Quorvik.Graphics;

/// <summary>Describes the portrait of one horse or of two.</summary>
sealed class HorsePortraitData : IPortraitVisualData<HorsePortraitData, HorsePortraitHash>
{
    readonly HorsePortraitHash m_hash;

    public HorsePortraitData(HorseModel horseModel, HorsePortraitPose horsePose, HorsePortraitType portraitType,
        string? backgroundID = null,
        bool showTack = true, HorseModel? secondHorseModel = null, HorsePortraitPose secondHorsePose = HorsePortraitPose.None,
        bool isMannequin = false)
    {
        // The picture is taken later, so the data are copied as they are now.
        (HorseModel, SecondHorseModel) = (horseModel.Pictured(), secondHorseModel?.Pictured());
        (HorsePose, SecondHorsePose, PortraitType) = (horsePose, secondHorsePose, portraitType);
        (BackgroundID, ShowTack, IsMannequin) = (backgroundID, showTack, isMannequin);
        m_hash = new(LookKey.Of(horseModel), horsePose, secondHorseModel != null ? LookKey.Of(secondHorseModel) : null,
            secondHorsePose, portraitType, backgroundID, showTack, isMannequin);
    }

    public HorseModel HorseModel { get; }
    public HorsePortraitPose HorsePose { get; }
    public HorseModel? SecondHorseModel { get; }
    public HorsePortraitPose SecondHorsePose { get; }
    public HorsePortraitType PortraitType { get; }
    /// <summary>The ID of a background; empty or "None" for a transparent one.</summary>
    public string? BackgroundID { get; }
    public bool ShowTack { get; }
    /// <summary>Shows the horse's tack on a mannequin.</summary>
    public bool IsMannequin { get; }

    public HorsePortraitHash GetHash() => m_hash;
    public int CompareTo(HorsePortraitData other) => other.PortraitType.CompareTo(PortraitType);
}

/// <summary>Equal for two portraits that look the same, whatever the names of the horses are.</summary>
readonly record struct HorsePortraitHash(string Horse, HorsePortraitPose HorsePose, string? SecondHorse,
    HorsePortraitPose SecondHorsePose,
    HorsePortraitType PortraitType, string? BackgroundID, bool ShowTack, bool IsMannequin);
