using Quorvik.Core.Logging;
using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Shows one of the things that members have more of on all views below.</summary>
sealed class SubscriptionBenefitComposite : AInformationComposite<SubscriptionBenefit>;

/// <summary>What it is called, with its amount as the design tables have it now.</summary>
sealed class SubscriptionBenefitTitleUI(LocaliseSmartText text) : Component, IInformationView<SubscriptionBenefit>
{
    const string LumpSumOfChildren = "sub.benefits_popup.heading_10_u18";

    public void Show(SubscriptionBenefit benefit) => text.SetText(
        benefit == SubscriptionBenefit.LumpSumPC && HxConsentManager.Instance.IsAgeRestrictedUser
            ? LumpSumOfChildren : $"subscriptions.main.benefit.title_{(int)benefit}", BenefitAmounts.Of(benefit));
}

sealed class SubscriptionBenefitDescriptionUI(LocaliseSmartText text) : Component, IInformationView<SubscriptionBenefit>
{
    const string Default = "subscriptions.main.benefit.desc_subscribed";

    /// <summary>Empty for the default.</summary>
    public IReadOnlyDictionary<SubscriptionBenefit, string> Keys { get; init; } = Enum.GetValues<SubscriptionBenefit>()
        .Where(static benefit => benefit != SubscriptionBenefit.UNKNOWN)
        .ToDictionary(static benefit => benefit, static benefit => $"subscriptions.main.benefit.desc_{(int)benefit}");

    public void Show(SubscriptionBenefit benefit) =>
        text.SetText(Keys.GetValueOrDefault(benefit, Default), BenefitAmounts.OfDescription(benefit));
}

sealed class SubscriptionBenefitImageUI(SpriteAsyncImage image) : Component, IInformationView<SubscriptionBenefit>
{
    public void Show(SubscriptionBenefit benefit)
    {
        var sprite = StorePictures.Of($"benefit_{(int)benefit}");
        image.Owner.Active = sprite != null;
        if (sprite != null) image.LoadSprite(sprite, AAsyncImageFadeMode.FadeWhenChanged, AAsyncImageFadeType.OnlyFadeIn);
        else Log.Error(LogID.UI, "Unhandled SubscriptionBenefit image: {0}", benefit);
    }
}
