using Quorvik.Core.Logging;
using Quorvik.StandIns;

namespace Quorvik.Store.Purchasing;

/// <summary>The kind of special offer that a store makes for a subscription.</summary>
public enum SubscriptionOfferType { None, Intro, Free, Winback }

/// <summary>The period of a subscription, and the store's current offer for it.</summary>
public sealed class SubscriptionInfo
{
    const string Winback = "winback";

    IReadOnlyList<string>? m_tags;

    public SubscriptionOfferType AvailableOfferType { get; set; }
    public SubscriptionPeriod? DefaultPeriod { get; set; }
    public SubscriptionPeriod? IntroPeriod { get; set; }
    public SubscriptionPeriod? FreePeriod { get; set; }
    public SubscriptionPeriod? WinbackPeriod { get; set; }

    public static SubscriptionInfo? CreateFromApple(AppStoreSubscription terms)
    {
        if (string.IsNullOrWhiteSpace(terms.SubscriptionPeriod)) return null;
        Log.Info(LogID.IAP_MANAGER, "\nCheck Apple Meta: {0}", terms.RawJson);
        var info = new SubscriptionInfo { DefaultPeriod = ExtractOfferDays(terms.SubscriptionPeriod) };
        if (terms.IntroductoryOffer is { } offer)
        {
            var period = PeriodOf(offer);
            if (offer.Price == 0) (info.AvailableOfferType, info.FreePeriod) = (SubscriptionOfferType.Free, period);
            else (info.AvailableOfferType, info.IntroPeriod) = (SubscriptionOfferType.Intro, period);
        }
        else if (terms.PromotionalOffers is [var promotion, ..])
            (info.AvailableOfferType, info.WinbackPeriod) = (SubscriptionOfferType.Winback, PeriodOf(promotion));
        return info;
    }

    public static SubscriptionInfo? CreateFromGoogle(GooglePlaySubscription terms)
    {
        if (string.IsNullOrWhiteSpace(terms.SubscriptionPeriod)) return null;
        Journal.Write(Severity.Info, $"\nCheck Google Meta: {terms.RawJson}");
        var info = new SubscriptionInfo
        {
            DefaultPeriod = ExtractOfferDays(terms.SubscriptionPeriod), m_tags = terms.Tags.Count > 0 ? terms.Tags : null,
        };
        if (info.ContainsTag(Winback))
            (info.AvailableOfferType, info.WinbackPeriod) = (SubscriptionOfferType.Winback, IntroductoryPeriodOf(terms));
        else if (!string.IsNullOrWhiteSpace(terms.FreeTrialPeriod))
            (info.AvailableOfferType, info.FreePeriod) = (SubscriptionOfferType.Free, ExtractOfferDays(terms.FreeTrialPeriod));
        else if (!string.IsNullOrWhiteSpace(terms.IntroductoryPrice) && !string.IsNullOrWhiteSpace(terms.IntroductoryPricePeriod))
            (info.AvailableOfferType, info.IntroPeriod) = (SubscriptionOfferType.Intro, IntroductoryPeriodOf(terms));
        return info;
    }

    public SubscriptionPeriod? GetAvailableOfferPeriod() => AvailableOfferType switch
    {
        SubscriptionOfferType.Intro => IntroPeriod,
        SubscriptionOfferType.Free => FreePeriod,
        SubscriptionOfferType.Winback => WinbackPeriod,
        _ => null,
    };

    public bool ContainsTag(string tag) => m_tags?.Contains(tag) ?? false;

    /// <summary>Parses a duration such as "P14D" (14 days). Returns null for an empty text and throws for an invalid one.</summary>
    public static SubscriptionPeriod? ExtractOfferDays(string? text)
    {
        if (string.IsNullOrWhiteSpace(text)) return null;
        int digits = 0;
        while (1 + digits < text.Length && char.IsAsciiDigit(text[1 + digits])) digits++;
        if (digits == 0 || text.Length < digits + 2) throw new FormatException($"\"{text}\" is not a valid period.");
        return new()
        {
            OriginalPeriod = text,
            Quantity = int.Parse(text.AsSpan(1, digits)),
            Type = text[1 + digits] switch
            {
                'D' => SubscriptionPeriodType.Day,
                'W' => SubscriptionPeriodType.Week,
                'M' => SubscriptionPeriodType.Month,
                'Y' => SubscriptionPeriodType.Year,
                _ => SubscriptionPeriodType.None,
            },
        };
    }

    static SubscriptionPeriod? PeriodOf(AppStoreOffer offer) =>
        ExtractOfferDays(offer.Period)?.At(offer.Price, offer.LocalisedPrice, offer.Id);

    static SubscriptionPeriod? IntroductoryPeriodOf(GooglePlaySubscription terms) =>
        ExtractOfferDays(terms.IntroductoryPricePeriod)?.At(terms.IntroductoryPriceAmount, terms.IntroductoryPrice);
}
