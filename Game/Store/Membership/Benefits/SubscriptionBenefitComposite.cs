using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>Passes a benefit to all views below it.</summary>
sealed class SubscriptionBenefitComposite : AInformationComposite<SubscriptionBenefit>;

/// <summary>Shows the name of a benefit, with the amount from the game's tables.</summary>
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

    /// <summary>The text keys of the benefits; a missing one has the default text.</summary>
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
