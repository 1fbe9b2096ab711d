/*
 * Shows a weighted table of prizes and lets the player draw from it with tickets. On start each
 * source calls back the Handle for its own type, which puts a slot on the screen; then the chances
 * are listed and the purse is sent. Draw picks a row, changes the purse and sends it again for the
 * nested counters to read. A second message, PrizeDrawn, comes back to the board itself and lights
 * a star.
 */
using Simple;

namespace Quorvel.Game.Ui;

/// <summary>"gallery Prizes": what an event's screen is made of. A table of prizes, a draw that grants nothing, and counters that follow.</summary>
public sealed class PrizesExhibit : IExhibit
{
    public void Show() => Templates.Spawn("PrizeBoard", RewardPopupExhibit.OpenRoom().Object);
}

/// <summary>The screen of <see cref="PrizesExhibit"/>.</summary>
public sealed class PrizeBoard : SimpleEventBehaviour<string>, ISourceHandle, ISourceHandle<RewardInfoSource>, ISourceHandle<AircraftSource>,
    ISourceHandle<DroneSource>, ISourceHandle<WingSource>, ISourceHandle<EngineSource>
{
    private const string PrizeDrawn = "PrizeDrawn";

    public SceneObject Prizes = null!, Lines = null!;
    public InfoView Last = null!;
    public ObjectPooler Stars = null!;

    private readonly Purse _purse = new();

    /// <summary>
    /// The ratios add up to 100 (55 + 25 + 4 * 5), which is why OnStart can print them as
    /// percentages. Keep that sum when a row is added or changed.
    /// </summary>
    private readonly KeyValueSource[] _table =
    [
        new() { ratio = 55, source = new RewardInfoSource { key = ItemTypeEnum.Gold, amount = 5000 } },
        new() { ratio = 25, source = new RewardInfoSource { key = ItemTypeEnum.Gem, amount = 20 } },
        new() { ratio = 5, source = new AircraftSource { name = AircraftTypeEnum.IceShard, key = ItemTypeEnum.Aircraft9Card, cardAmount = 30 } },
        new() { ratio = 5, source = new DroneSource { name = WingmanTypeEnum.GatlingGun, key = ItemTypeEnum.Drone1Card, cardAmount = 20 } },
        new() { ratio = 5, source = new WingSource { name = WingTypeEnum.WingOfGrace, key = ItemTypeEnum.Wing5Card, cardAmount = 20 } },
        new() { ratio = 5, source = new EngineSource { type = EngineTypeEnum.MainGunDamage, id = "7", star = 3, rarity = EngineRarity.Epic } },
    ];

    public enum Count { draws }

    /// <summary>
    /// Reached from OnStart through source.Handle, which is handed the board. A new kind of source
    /// in the table needs its own ISourceHandle and Handle here.
    /// </summary>
    public void Handle(RewardInfoSource source, bool origin) => ShowPrize(source.To(origin));

    public void Handle(AircraftSource source, bool origin) => ShowPrize(source.To(origin));

    public void Handle(DroneSource source, bool origin) => ShowPrize(source.To(origin));

    public void Handle(WingSource source, bool origin) => ShowPrize(source.To(origin));

    public void Handle(EngineSource source, bool origin) => ShowPrize(source.To(origin));

    public void Draw()
    {
        // Without tickets nothing is drawn and no message goes out.
        if (_purse.tickets == 0) return;
        Last.item = _table.GetRandomByWeight(_table.Select(row => row.ratio), out _)!.source.ToClaim();
        (_purse.tickets, _purse.draws) = (_purse.tickets - 1, _purse.draws + 1);
        // Sent after the counts have changed, or the counters would be told of the numbers from
        // before the draw.
        Messenger.Send(_purse);
        Messages.Send(PrizeDrawn);
    }

    protected override void OnStart()
    {
        var chest = new RewardContainerSource { sources = [.. _table.Select(row => row.source)] };
        foreach (var source in chest.sources) source.Handle(this, source.Origin());
        Lend<UIHandleSection>().label.Text = "Chances";
        foreach (var row in _table) Lend<UIHandleItem>().label.Text = PercentText.Of(row.ratio);
        // Gives the counters their first numbers, 50 tickets and 0 draws, before anything is
        // drawn.
        Messenger.Send(_purse);
    }

    [EventBind(PrizeDrawn)]
    private void Sparkle(Message message)
    {
        // The star is the pooler's, so it is switched off after the delay and not destroyed.
        var star = Stars.GetPooledObject()!;
        (star.Active, star.Position) = (true, new Vector2(Rng.Looks.Range(-3f, 3f), -6));
        Delay(1, () => star.Active = false);
    }

    private void ShowPrize(IReward prize) => Templates.Spawn("ItemSlot", Prizes).Need<UIItemAdapter>().Create(prize);

    /// <summary>
    /// Takes a widget from the shared cache and puts it under Lines. The heading is lent first and
    /// the percentages follow in the order of the table.
    /// </summary>
    private T Lend<T>() where T : UIHandle
    {
        var widget = UIHandleCache.Shared.Get<T>();
        widget.PutUnder(Lines);
        return widget;
    }

    /// <summary>
    /// A class and not a struct: the board keeps one purse, changes it in place and sends that same
    /// one each time.
    /// </summary>
    public sealed class Purse
    {
        public int tickets = 50, draws;
    }

    public sealed class TicketCount : UICurrency<Purse>
    {
        protected override int GetValue(Purse data) => data.tickets;
    }

    public sealed class DrawCounts : UICurrencyList<Purse, Count>
    {
        protected override object GetDataClient(Purse data) => data;
    }
}
