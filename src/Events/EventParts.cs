namespace Quorvel.Game.Events;

/// <summary>What of the seasons' records goes with the player to every server.</summary>
public sealed class EventParts : IOwnParts
{
    public OwnParts[] Parts =>
    [
        new("christmas_season", nameof(WrapperChristmas), SeasonRecord.OwnMembers),
        new("lunar_new_year", nameof(WrapperLNY), SeasonRecord.OwnMembers),
        new("halloween_season", WrapperHalloween.SaveKey, SeasonRecord.OwnMembers) { RunKey = nameof(WrapperHalloween) },
        new("summer_season", WrapperSummer.RecordKey, SeasonRecord.OwnMembers) { RunKey = WrapperSummer.IdKey },
        new("feast", nameof(ThanksgivingClient), $"{nameof(ThanksgivingClient.battlePass)}.{nameof(ThanksgivingClient.battlePass.lsPack)}"),
        new("sample", nameof(SampleClient), $"{nameof(SampleClient.track)}.{nameof(BattlePassSlayer.BPTabInfo.lsPack)}", nameof(SampleClient.claimed)),
        new("new_year_login", nameof(WrapperLogin7), nameof(Login7.dayClaim), nameof(Login7.lastDayLogin)) { Day = nameof(Login7.lastDayLogin) },
        new("surprise_login", nameof(LoginDays), nameof(LoginDays.last), nameof(LoginDays.logins), nameof(LoginDays.streak))
        {
            Run = nameof(LoginDays.start), Day = nameof(LoginDays.last),
        },
        new("anniversary_season", Anniversary4th.SaveKey, nameof(Anniversary4thClient.loginDayRewarded), nameof(Anniversary4thClient.isReceivedSpecial))
        {
            Within = nameof(DataEventAnniversay4thCache.Anniversary4ThClient),
        },
        new("anniversary_thanks", Anniversary4th.SaveKey, nameof(AnniversaryGift.isReceived))
        {
            Within = nameof(DataEventAnniversay4thCache.Anniversary4ThGrateful),
        },
    ];
}
