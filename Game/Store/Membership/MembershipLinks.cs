using Quorvik.StandIns;

/// <summary>
/// Links to the legal information that must be shown beside subscriptions. They open a browser, so there is a parental gate before them.
/// </summary>
static class MembershipLinks
{
    public static Box Build(Action? moreInfo = null) => new("Links")
    {
        new Row { Spacing = Gap.Tight, Alignment = Align.Centre },
        moreInfo == null ? null : Link("store.subscriptions.more", "More", moreInfo),
        Link("store.subscriptions.privacy", "Privacy", OpenPrivacy),
        Link("store.subscriptions.terms", "Terms", OpenTerms),
        Link("store.subscriptions.manage", "Manage", Manage),
    };

    public static void OpenPrivacy() => Leave(HxConsentManager.Instance.OpenPrivacyPolicyLink);
    public static void OpenTerms() => Leave(static () => Browser.Follow(HxLinks.TermsOfUse));
    public static void Manage() => Leave(static () => SubscriptionsManager.Instance.Manage().Forget());

    static void Leave(Action way) => AgeCognitiveGateManager.Instance.TryShowCognitiveGate(way);

    static Box Link(string key, string name, Action clicked) => Ui.Button(Words.Of(key), clicked, name, type: ButtonLook.Quiet);
}
