using System.Globalization;
using Quorvik.Analytics;

/// <summary>Events for calls to action: shown, accepted or dismissed.</summary>
sealed partial class HxAnalytics
{
    public static void SendCTAEvent(CTACategory category, string subCategory, string impressionName, CountType countType, string? context)
    {
        var history = CTAAnalytics.GetHistory($"{subCategory}~{impressionName}");
        if (countType == CountType.Conversion) history.IncrementConversions();
        if (countType == CountType.Impression) history.IncrementViews();
        history.UpdateStorage();
        var sent = Analytics.Event("CTAEvent", true)
            .AddString("CTA_Category", category.ToString())
            .AddString("CTA_SubCategory", subCategory)
            .AddString("ImpressionName", impressionName)
            .AddString("CountType", countType.ToString());
        if (!string.IsNullOrEmpty(context)) sent.AddString("RecentScreen", context);
        SendEvent(sent.AddInt("ov:ImpressionCount", history.ImpressionCount).AddInt("ov:ConversionCount", history.ConversionCount));
    }

    public static class CTAEvent
    {
        /// <summary>The window that is currently open.</summary>
        public static string CurrentFlowState { get; set; } = "";

        public static void RateGame(string context, string stepName, string buttonName, CountType countType) =>
            SendCTAEvent(CTACategory.RateGame, stepName, buttonName, countType, context);

        public static void IVI(string reason, CountType countType, string impressionName) =>
            SendCTAEvent(CTACategory.IVI, reason, impressionName, countType, CurrentFlowState);

        [AtStart]
        static void Reset() => CurrentFlowState = "";

        public static class Popup
        {
            const string Story = "Story";

            public static void EnableNotifs(CountType countType, string context) =>
                SendCTAEvent(CTACategory.Popup, "EnableNotifs", "Allow", countType, context);

            public static void ConversationStep(string conversationID, int pageNum) =>
                SendCTAEvent(CTACategory.Popup, "Conversation", $"{conversationID}~{pageNum}", CountType.Impression, Story);

            public static void ConversationStep(string conversationID, int pageNum, int choiceIndex) =>
                SendCTAEvent(CTACategory.Popup, "Conversation", $"{conversationID}~{pageNum}~{choiceIndex}", CountType.Click, Story);

            public static void StorySkip(string conversationID, int pageNum, CountType countType) =>
                SendCTAEvent(CTACategory.Popup, "StorySkip", $"{conversationID}~{pageNum}", countType, Story);

            public static void PimsysNote(string noteID, CountType countType) =>
                SendCTAEvent(CTACategory.Popup, "PimsysNote", noteID, countType, null);
        }

        public static class IAP
        {
            public static void StoreTab(string tabID, CountType countType) => Send("StoreTab", tabID, countType);
            public static void Offer(string offerID, CountType countType) => Send("Offer", offerID, countType);
            public static void Subscription(string subId, CountType countType) => Send("Subscription", subId, countType);
            public static void PC(string packID, CountType countType) => Send("PC", packID, countType);
            public static void PCDeals(string productID, CountType countType) => Send("PCDeals", productID, countType);

            static void Send(string what, string id, CountType countType) =>
                SendCTAEvent(CTACategory.IAP, what, id, countType, CurrentFlowState);
        }

        public static class Offerwall
        {
            public enum ImpressionType { OfferWall, CollectRewards }

            public static void Upsell(ImpressionType impressionType, CountType countType) =>
                SendCTAEvent(CTACategory.IAP, "Offerwall", impressionType.ToString(), countType, CurrentFlowState);
        }

        public static class Social
        {
            public static void Photo(CountType countType) => SendCTAEvent(CTACategory.Social, "Photo", "PhotoMode", countType, null);
        }

        public static class FeatureConsumption
        {
            public static void DailyMission(string missionID, CountType countType) => Send("DailyMission", missionID, countType);
            public static void TimeTrial(string raceID, CountType countType) => Send("TimeTrial", raceID, countType);

            public static void FlagChase(string raceID, bool? isSubscriberOnly, CountType countType) =>
                Send("FlagChase", Course(raceID, isSubscriberOnly), countType);

            public static void BarrelRacing(string raceID, bool? isSubscriberOnly, CountType countType) =>
                Send("BarrelRacing", Course(raceID, isSubscriberOnly), countType);

            public static void DressUp(string competitionID, CountType countType) => Send("DressUp", competitionID, countType);

            public static void ScoutHorseSwap(long horseID, CountType countType) =>
                Send("HorseSwap", Decimal(horseID), countType, Decimal(Gameplay.LevelUid));

            public static void Animal(string animalID, CountType countType, Vector3 position) =>
                Send("Animals", animalID, countType, Gameplay.CoordinateText(position));

            public static void Challenger(string eventID, CountType countType, Vector3 position) =>
                Send("Challenger", eventID, countType, Gameplay.CoordinateText(position));

            public static void Inventory(int itemTypesAvailable, CountType countType) =>
                Send("Inventory", itemTypesAvailable.ToString(CultureInfo.InvariantCulture), countType);

            public static void SetCollections(string collectionsGroup, string collectionsTab, CountType countType) =>
                Send("SetCollections", $"{collectionsGroup}~{collectionsTab}", countType);

            public static void Inbox(string messageID, CountType countType) => Send("Inbox", messageID, countType);
            public static void Settings(string tabID, CountType countType) => Send("Settings", tabID, countType);

            static string Course(string raceID, bool? isSubscriberOnly) =>
                isSubscriberOnly is { } only ? $"{raceID}~{(only ? 1 : 0)}" : raceID;

            static void Send(string what, string id, CountType countType, string? context = null) =>
                SendCTAEvent(CTACategory.FeatureConsumption, what, id, countType, context ?? CurrentFlowState);
        }

        public static class Notifications
        {
            public static void DeepLink(string deepLinkPurpose, string impressionName, CountType countType) =>
                SendCTAEvent(CTACategory.Notification, deepLinkPurpose, impressionName, countType, null);
        }
    }
}
