namespace Quorvel.Game.Data;

/// <summary>The duck race takes its items in, while it is registered.</summary>
public interface IDuckRaceItems
{
    void AddTurn(int amount, string why);

    void AddOxy(int amount, string why);

    void AddHeart(int amount, string why);

    void AddStar(int amount, string why);
}

/// <summary>Halloween takes its items in, while it is registered.</summary>
public interface IHalloweenItems
{
    void AddTurn(int amount, string why);
}

/// <summary>The tower takes its items in, while it is registered.</summary>
public interface IClimbTowerItems
{
    void AddTicket(int amount, Why_SourceSink why);

    void AddToken(int amount, Why_SourceSink why);
}

/// <summary>Thanksgiving takes its items in, while it is registered.</summary>
public interface IThanksgivingItems
{
    void AddChicken(int amount, string why);

    void AddTicketSkipBossFight(int amount, string why);
}

/// <summary>Christmas takes its items in, while it is registered.</summary>
public interface IChristmasItems
{
    void AddTicketChristmas2023(int amount, string why);
}
