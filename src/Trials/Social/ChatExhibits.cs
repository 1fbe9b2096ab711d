namespace Quorvel.Game.Social;

/// <summary>The chat with made-up lines in it.</summary>
public sealed class ChatExhibits : IExhibitFamily
{
    private const string OwnCode = "100777";
    private const long Noon = 1_772_625_600_000;

    private static readonly string[] Talk =
    [
        "Anybody past the ring of world 6?", "I keep losing my drones there.", "/Emo1_3",
        "Stay low and save the bomb for the second wave. It took me a dozen tries, but it works every time.",
        "Thanks!", "[FF0000]no markup[-]", "buy gold here", "/Emo2_7", "gg",
    ];

    private static readonly int[] Talkers = [0, 0, 0, 1, -1, -1, 2, -1, 3];

    private static readonly string[] Scripts =
    [
        "Good luck, pilots!", "Bonne chance à tous", "Grüße aus dem All", "¿Quién vuela mañana?", "Perché no?", "Atenção, esquadrão", "Удачи в бою!",
        "İyi uçuşlar",
        "Chúc may mắn nhé", "Selamat terbang", "ขอให้โชคดีนะ", "がんばって、出撃！", "행운을 빌어요", "祝你好运，飞行员",
    ];

    public bool Show(string name)
    {
        Action? show = name switch
        {
            "Chat" => () => Open(_ => Hear(Conversation())),
            "ChatScripts" => () => Open(_ => Hear([.. Scripts.Select((text, i) => Line(1, text, i))])),
            "ChatLong" => () => Open(_ => Hear([.. Enumerable.Range(0, 1000).Select(i => Line(Talkers[i % Talk.Length], Talk[i % Talk.Length], i))])),
            "ChatMenus" => () => Open(ShowMenus),
            "ChatEmoji" => () => Open(chat => ShowTheme(chat, 1)),
            "ChatEmojiLocked" => () => Open(chat => ShowTheme(chat, 3)),
            "ChatNoClan" => () => Open(ShowNoClan),
            "ChatPrivate" => () => Open(ShowPrivate),
            "ChatConversations" => () => Open(ShowConversations),
            "ChatBlocks" => () => Open(chat => ShowConversations(chat, chat.PressButtonBlocks)),
            "ChatSections" => () => Open(chat => chat.WorldList.InitTableView(Conversation(), [0, 4])),
            "ChatSectionsPrivate" => () => Open(ShowPrivateSections),
            "ChatDrawer" => () => Open(ShowDrawer),
            nameof(PopupBlockChat) => () => PopupRoom.Open().GetPopup<PopupBlockChat>()!.ShowPopup2().SetUp(SamplePlayers.Take(1)[0]),
            _ => null,
        };
        show?.Invoke();
        return show != null;
    }

    private static void Open(Action<PopupChatWorld> fill)
    {
        // Somebody with a save of their own keeps their code.
        if (CachePvp.Code.Length == 0) CachePvp.Code = OwnCode;
        new SCBlockUser
        {
            type = CSBlockUser.WholeList,
            blocks = [.. ((int[])[2, 9]).Select(Sample).Select(player => new PlayerBlocked { code = player.code, name = player.name, time = Noon })]
        }.OnData();
        var room = PopupRoom.Open();
        var chat = room.GetPopup<PopupChatWorld>()!.ShowPopup2();
        room.Delay(0.4f, () => fill(chat), Clock.Real);
    }

    private static Player Sample(int number) => SamplePlayers.Take(number + 1)[number];

    /// <summary>Talker -1 is the player.</summary>
    private static Chat Line(int talker, string text, int number)
    {
        var player = talker < 0 ? (Player)CachePvp.MyInfo : Sample(talker);
        return new Chat
        {
            id = $"{number}", type = Chat.World, content = text, time = Noon + number * 20_000L,
            code = player.code, name = player.name, country = player.country, currentAvatar = player.currentAvatar, currentFrame = player.currentFrame,
        };
    }

    private static List<Chat> Conversation() => [.. Talk.Select((text, i) => Line(Talkers[i], text, i))];

    private static void Hear(List<Chat> lines) => new SCClanJoinChat { type = Chat.World, histories = lines }.OnData();

    private static void HearConversations() => new SCGetAccountConversations
    {
        conversations = [.. Talk.Select((text, i) =>
        {
            var summary = Line(i, text, -i * 3000);
            summary.count = i is 1 or 3 ? 2 : 0;
            return summary;
        })],
    }.OnData();

    private static void ShowMenus(PopupChatWorld chat)
    {
        Hear(Conversation());
        chat.WorldList.GetItemByDataIndex(3)!.OpenUtils();
        chat.WorldList.GetItemByDataIndex(Talk.Length - 1)!.inviteViewOption.Active = true;
        chat.Typed.Text = Talk[3];
    }

    private static void ShowTheme(PopupChatWorld chat, int theme)
    {
        Hear(Conversation());
        chat.ButtonShowEmoji();
        chat.ChangeEmojiTheme(theme);
    }

    private static void ShowNoClan(PopupChatWorld chat)
    {
        chat.PressButtonTeam();
        new SCClanJoinChat { type = Chat.Clan, status = SCMessage.ERROR }.OnData();
    }

    private static void ShowPrivate(PopupChatWorld chat)
    {
        HearConversations();
        chat.PressBtnPrivateChat();
        new SCGetConversation { conversation = new() { messages = Conversation().FindAll(line => line.IsOwn || line.code == Sample(0).code) } }.OnData();
    }

    private static void ShowConversations(PopupChatWorld chat) => ShowConversations(chat, chat.PressButtonChatConversation);

    private static void ShowConversations(PopupChatWorld chat, Action turnPage)
    {
        ShowPrivate(chat);
        chat.PressButtonMenu();
        HearConversations();
        turnPage();
    }

    private static void ShowPrivateSections(PopupChatWorld chat)
    {
        ShowConversations(chat);
        chat.PrivateList.InitTableView(chat.PrivateList.listChatClan, [0]);
        chat.scrollPrivateConversations.InitTableView(chat.scrollPrivateConversations.listChatClan, [0, 3]);
    }

    /// <summary>The drawer's controls; blocking needs a server to answer.</summary>
    private static void ShowDrawer(PopupChatWorld chat)
    {
        chat.codeBlocker = Sample(0).code!;
        Action slide = () => (chat.IsShow() ? chat.Hide : (Action)chat.Show)();
        (string Term, Action Press)[] controls =
            [("chat", slide), ("world", chat.ButtonWorld), ("local", chat.ButtonLocal), ("close", chat.ShowButton), ("block", chat.Block1User),
                ("unblock", chat.Unblock1User)];
        var bar = Templates.Spawn("ChatDrawerControls", chat.Object.Parent);
        foreach (var (term, press) in controls)
        {
            var button = Templates.Spawn("SocialButton", bar.Child("buttons"));
            button.Child("text")!.Need<Label>().Term = term;
            button.Need<Button>().Clicked.Add(press);
            button.Need<Button>().Clicked.Add(() => Hear(Conversation()));
        }
        chat.Show();
        Hear(Conversation());
    }
}
