namespace Holm.Server;

/// <summary>Turns what connections send into transactions. It runs on the game thread.</summary>
internal sealed class Dispatcher(World world)
{
    // Each is told once: whoever asks again and again would wash all else out of the host's log.
    private readonly HashSet<int> m_unknown = [];

    /// <param name="known">What long work has come to that this request had to wait for.</param>
    /// <param name="delay">Set when it has to wait for more, and is to be answered anew after that.</param>
    /// <returns>False when the connection has no business here.</returns>
    public bool Answer(Connection connection, CSPkg packet, IReadOnlyDictionary<object, Func<object?>> known, out Delay? delay)
    {
        delay = null;
        var (command, echo) = (packet.Head.Cmd, packet.Head.Echo);
        world.Tick();
        if (!connection.HasAccount && command != Cmd.ActLoginReq)
            return false;
        if (!world.Routes.Requests.TryGetValue(command, out var route))
        {
            RefuseUnknown(connection, packet);
            return true;
        }

        var (request, reply) = ((IMessage)packet.Body.Find(command)!, route.NewReply?.Invoke());
        var refusal = world.Transact(
            route.Request.Name,
            known,
            () =>
            {
                if (reply != null)
                    world.Outbox.ExpectReply(connection, reply, echo);
                route.Answer(world, new Caller(connection, world.Store.Get<Session>(connection.Id), echo), request, reply);
            }
        );
        delay = refusal as Delay;
        if (delay == null && refusal != null && reply != null)
            Refuse(connection, route.NewReply!(), reply, refusal, echo);
        return true;
    }

    public void OnClosed(Connection connection) =>
        world.Transact(
            "a lost connection",
            () =>
            {
                world.Players.Find(world.Store.Get<Session>(connection.Id).RoleId)?.Leave();
                world.Store.Delete<Session>(connection.Id);
            }
        );

    /// <summary>The plain numbers that the handler had filled in stay, since some windows ask of a refusal what it was about.</summary>
    private void Refuse(Connection connection, IMessage reply, IMessage? begun, Refusal refusal, uint echo)
    {
        if (reply is IReply refused)
        {
            foreach (var field in reply.GetType().GetFields().Where(field => begun != null && IsPlainNumber(field)))
                field.SetValue(reply, field.GetValue(begun));
            refusal.Fill(refused.Result);
        }
        else if (reply is CSGMRes printed)
            printed.msg = $"error: {world.Tables.Text(refusal.Why, refusal.Args)}".Fit(2048);
        world.Transact("a refusal", () => world.Outbox.ExpectReply(connection, reply, echo));
    }

    private static bool IsPlainNumber(System.Reflection.FieldInfo field) =>
        field.FieldType.IsPrimitive
        && !field
            .DeclaringType!.GetFields()
            .SelectMany(other => other.CustomAttributes)
            .Any(mark => mark.ConstructorArguments is [{ Value: string counter }, ..] && counter == field.Name);

    private void RefuseUnknown(Connection connection, CSPkg packet)
    {
        var name = packet.Body.Find(packet.Head.Cmd)?.GetType().Name;
        if (m_unknown.Add(packet.Head.Cmd))
            world.Options.LogError($"server: nobody answers {name} ({packet.Head.Cmd}): no feature of FeatureList names it in Route");

        var replyType = name is [.. var stem, 'R', 'e', 'q'] ? typeof(CSPkg).Assembly.GetType($"Holm.Proto.{stem}Res") : null;
        if (replyType != null && Activator.CreateInstance(replyType) is IReply reply)
            Refuse(connection, reply, null, new Refusal(Why.NotOpen), packet.Head.Echo);
    }
}
