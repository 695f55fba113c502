using System.Globalization;
using Quorvik.Analytics;

/// <summary>Events for the player's progress.</summary>
sealed partial class HxAnalytics
{
    const string FunnelProgress = "HighestFTUEFunnelProgression";

    public static void SendFunnelEvent(FunnelType funnel, bool isFinalStep, int progression, string stepDetail,
        int version, string? details)
    {
        var sent = Analytics.Event($"Funnel.{funnel}", true)
            .AddInt("Progression", progression).AddString("StepDetail", stepDetail).AddInt("Version", version);
        if (!string.IsNullOrEmpty(details)) sent.AddString("Details", details);
        if (isFinalStep) sent.Add("Completed", true);
        SendEvent(sent);
    }

    /// <summary>Numbered steps that show where players stop.</summary>
    public static class Funnel
    {
        public static void FTUE(int progression, bool isFinalStep, string stepDetail, int version, string? details)
        {
            SendFunnelEvent(FunnelType.FTUE, isFinalStep, progression, stepDetail, version, details);
            if (Instance.Storage is { } storage && storage.GetInt(FunnelProgress) < progression)
                storage.SetInt(FunnelProgress, progression);
        }

        public static void FlagChase(int progression, bool isFinalStep, string stepDetail, string? details) =>
            SendFunnelEvent(FunnelType.NPCR, isFinalStep, progression, stepDetail, 1, details);

        public static void BarrelRacing(int progression, bool isFinalStep, string stepDetail, string? details) =>
            SendFunnelEvent(FunnelType.BRLR, isFinalStep, progression, stepDetail, 1, details);

        public static void Trading(int progression, bool isFinalStep, string stepDetail) =>
            SendFunnelEvent(FunnelType.TRAD, isFinalStep, progression, stepDetail, 1, null);

        public static void TraitUpgrades(int progression, bool isFinalStep, string stepDetail, string? details) =>
            SendFunnelEvent(FunnelType.UPGD, isFinalStep, progression, stepDetail, 1, details);
    }

    public static class BondActivities
    {
        public static void RehabCentreActivity(long horseID, string activity, int outcome, long playTime, int playerActionCount,
            string spotID) =>
            BondActivity(horseID, activity, outcome, "CareCentre", playTime, playerActionCount, spotID);

        public static void StablesActivity(long horseID, string activity, int outcome, long playTime,
            int playerActionCount, string spotID) =>
            BondActivity(horseID, activity, outcome, "BondActivities", playTime, playerActionCount, spotID);

        public static void BondActivity(long horseID, string activity, int outcome, string activityType, long playTime,
            int playerActionCount, string spotID)
        {
            var sent = Analytics.Event("BondActivity", true)
                .AddFloat("HorseID", horseID)
                .AddString("Activity", activity)
                .AddInt("Outcome", outcome)
                .AddString("ActivityType", activityType)
                .AddFloat("PlayTime", playTime)
                .AddInt("PlayerActionCount", playerActionCount);
            // Only one of the care games has a favourite spot.
            if (spotID.Length > 0) sent.AddString("SweetSpotLocation", spotID);
            SendEvent(sent);
        }
    }

    public static class Progress
    {
        public static void SendProgressEvent(ProgressType type, ProgressSubtype subject, string subtype, int level) =>
            SendEvent(Analytics.Event("Progress", true)
                .AddString("Type", type.ToString())
                .AddString("Subtype", subtype)
                .AddString("Subject", subject.ToString())
                .AddInt("Level", level));

        public static class Mission
        {
            enum Step { Start, Objective, Claimed, Complete }

            public static void MissionStart(string missionID, string objectiveID, int objectiveNum) =>
                Send($"{missionID}~{objectiveID}~{objectiveNum}", Step.Start);

            public static void ObjectiveComplete(string missionID, string objectiveID, int objectiveNum) =>
                Send($"{missionID}~{objectiveID}~{objectiveNum}", Step.Objective);

            public static void MissionClaimed(string missionID, string objectiveID, int objectiveNum) =>
                Send($"{missionID}~{objectiveID}~{objectiveNum}", Step.Claimed);

            public static void MissionComplete(string missionID, int objectiveNum) => Send($"{missionID}~{objectiveNum}", Step.Complete);

            static void Send(string what, Step step) =>
                SendProgressEvent(ProgressType.Progress, ProgressSubtype.Mission, what, (int)step);
        }

        public static class Reward
        {
            public static void CalendarUnlocked(string category, int sequence, string variant) => Send(category, sequence, variant, 0);
            public static void CalendarClaimed(string category, int sequence, string variant) => Send(category, sequence, variant, 1);

            static void Send(string category, int sequence, string variant, int level) =>
                SendProgressEvent(ProgressType.Reward, ProgressSubtype.Calendar, $"{category}~{sequence}~{variant}", level);
        }

        public static class LevelUp
        {
            public static void Player(int levelValue) => Send(ProgressSubtype.Player, "Player", levelValue);
            public static void Closet(int levelValue) => Send(ProgressSubtype.Closet, "Closet", levelValue);
            public static void FlagChase(int levelValue) => Send(ProgressSubtype.FlagChase, "FlagChase", levelValue);
            public static void BarrelRace(int levelValue) => Send(ProgressSubtype.BarrelRacing, "BarrelRacing", levelValue);
            public static void Bond(long horseID, int level) => Send(ProgressSubtype.Bond, Decimal(horseID), level);

            public static void Trait(long horseID, string traitID, float traitEffectValue, string taskQemID, int traitLevel) =>
                Send(ProgressSubtype.Trait,
                    $"{horseID}~{traitID}~{traitEffectValue.ToString(CultureInfo.InvariantCulture)}~{taskQemID}", traitLevel);

            static void Send(ProgressSubtype subject, string subtype, int level) =>
                SendProgressEvent(ProgressType.LevelUp, subject, subtype, level);
        }

        public static class Collection
        {
            public static void RewardUnlocked(int itemsCollected) => Send("RewardUnlocked", itemsCollected);
            public static void RewardClaimed(int itemsCollected) => Send("RewardClaimed", itemsCollected);

            static void Send(string what, int itemsCollected) =>
                SendProgressEvent(ProgressType.Progress, ProgressSubtype.Collection, what, itemsCollected);
        }

        public static class DressUp
        {
            public static void Progress(string reason) =>
                SendProgressEvent(ProgressType.Progress, ProgressSubtype.DressUp, reason, 1);
        }
    }
}
