using System.Diagnostics.CodeAnalysis;
using Hx.ProceduralHorseVisual;
using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Converts a horse's genes into the description from which its coat is painted.</summary>
sealed class HorseBalancingToVisualsDatabase
{
    /// <summary>The ID for a trait that a horse doesn't have.</summary>
    const string None = "None";

    public readonly record struct HorseColourID(string Key)
    {
        public static implicit operator HorseColourID(string key) => new(key);
        public static implicit operator string(HorseColourID id) => id.Key;
        public override string ToString() => Key;
    }

    public readonly record struct HorseDilutionID(string Key)
    {
        public static implicit operator HorseDilutionID(string key) => new(key);
        public static implicit operator string(HorseDilutionID id) => id.Key;
        public override string ToString() => Key;
    }

    public readonly record struct HorseGreyPercentageID(string Key)
    {
        public static implicit operator HorseGreyPercentageID(string key) => new(key);
        public static implicit operator string(HorseGreyPercentageID id) => id.Key;
        public override string ToString() => Key;
    }

    public readonly record struct HorseSootyID(string Key)
    {
        public static implicit operator HorseSootyID(string key) => new(key);
        public static implicit operator string(HorseSootyID id) => id.Key;
        public override string ToString() => Key;
    }

    public readonly record struct HorseBlondeID(string Key)
    {
        public static implicit operator HorseBlondeID(string key) => new(key);
        public static implicit operator string(HorseBlondeID id) => id.Key;
        public override string ToString() => Key;
    }

    public readonly record struct HorsePatternID(string Key)
    {
        public static implicit operator HorsePatternID(string key) => new(key);
        public static implicit operator string(HorsePatternID id) => id.Key;
        public override string ToString() => Key;
    }

    public readonly record struct HorseFaceMarkingID(string Key)
    {
        public static implicit operator HorseFaceMarkingID(string key) => new(key);
        public static implicit operator string(HorseFaceMarkingID id) => id.Key;
        public override string ToString() => Key;
    }

    public readonly record struct HorseLegMarkingID(string Key)
    {
        public static implicit operator HorseLegMarkingID(string key) => new(key);
        public static implicit operator string(HorseLegMarkingID id) => id.Key;
        public override string ToString() => Key;
    }

    public readonly record struct GreySetup(float GreyProgression, params BodyPatternCoverageModifierSetting[] GreyPatterns);
    public readonly record struct SootyMask(string Mask);
    public readonly record struct BodyPatternSetup(bool ManeTailIgnorePatterns, params BodyPatternCoverageModifierSetting[] Patterns);

    public SerializableDictionary<HorseColourID, HorseCoatBase> CoatBaseColour { get; init; } = [];
    public SerializableDictionary<HorseDilutionID, HorseCoatDilution> CoatDilutionColour { get; init; } = [];
    public SerializableDictionary<HorseGreyPercentageID, GreySetup> GreyDilutionSetup { get; init; } = [];
    public SerializableDictionary<HorseSootyID, SootyMask> SootyMasks { get; init; } = [];
    public SerializableDictionary<HorseBlondeID, BodyPatternCoverageModifierSetting[]> Blondes { get; init; } = [];
    public SerializableDictionary<HorsePatternID, BodyPatternSetup> Patterns { get; init; } = [];
    public SerializableDictionary<HorseFaceMarkingID, FaceMarkingCoverageSetting> FaceMarkings { get; init; } = [];
    public SerializableDictionary<HorseLegMarkingID, SocksCoverageSetting> Socks { get; init; } = [];

    /// <summary>Logs every unknown ID, and describes the rest.</summary>
    public HorseVisualDescription ConvertToHorseVisualDescription(IHorseVisuals visualModel)
    {
        var coat = new HorseVisualDescription();
        bool valid = TryGetValueOrLogError("Coat Base", CoatBaseColour, visualModel.ColourID, out coat.Base)
            & TryGetValueOrLogError("Coat Dilution", CoatDilutionColour, visualModel.DilutionID, out coat.Dilution);
        if (visualModel.GreyPercentageID != None
            && Known("Grey Dilution", GreyDilutionSetup, visualModel.GreyPercentageID, out var grey))
        {
            coat.GreyDilutionProgression = grey.GreyProgression;
            coat.BodyPatterns.AddRange(grey.GreyPatterns);
        }
        if (visualModel.SootyID != None && Known("Sooty Mask", SootyMasks, visualModel.SootyID, out var sooty)) coat.SootyMask = sooty.Mask;
        if (visualModel.BlondeID != None && Known("Blonde", Blondes, visualModel.BlondeID, out var blonde))
        {
            coat.Blonde = true;
            coat.BodyPatterns.AddRange(blonde);
        }
        if (visualModel.PatternID != None && Known("Pattern", Patterns, visualModel.PatternID, out var pattern))
        {
            coat.ManeTailIgnorePatterns = pattern.ManeTailIgnorePatterns;
            coat.BodyPatterns.AddRange(pattern.Patterns);
        }
        if (visualModel.FaceMarkingID != None) Known("Face Marking", FaceMarkings, visualModel.FaceMarkingID, out coat.FaceMarking);
        Sock(visualModel.LegMarkingRearLeftID, out coat.Socks.LeftBack);
        Sock(visualModel.LegMarkingRearRightID, out coat.Socks.RightBack);
        Sock(visualModel.LegMarkingFrontLeftID, out coat.Socks.LeftFront);
        Sock(visualModel.LegMarkingFrontRightID, out coat.Socks.RightFront);
        coat.ShowInvalidPattern = !valid;
        return coat;

        bool Known<K, V>(string category, SerializableDictionary<K, V> dict, K key, [MaybeNullWhen(false)] out V value) where K : notnull
        {
            bool found = TryGetValueOrLogError(category, dict, key, out value);
            valid &= found;
            return found;
        }

        void Sock(string id, out SocksCoverageSetting leg)
        {
            leg = default;
            if (id != None) Known("Sock", Socks, id, out leg);
        }
    }

    static bool TryGetValueOrLogError<K, V>(string category, SerializableDictionary<K, V> dict, K key, [MaybeNullWhen(false)] out V value)
        where K : notnull
    {
        if (dict.TryGetValue(key, out value)) return true;
        Log.Error(LogID.HORSE_VISUALS, "[{0}] Visual mapping not found: {1}", category, key);
        return false;
    }
}
