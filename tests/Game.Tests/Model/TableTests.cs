/*
 * Holds each table in Tables.All to its stored form: what is written must be read back, and what
 * is cut off must be refused. The theories get only a table's name and look the table up again
 * with Find, then go through Written and Read, which work on untyped rows. The later tests fix the
 * bytes of the item table by hand, so that a writer and a reader that were wrong in the same way
 * would still be noticed.
 */
using System.Reflection;

namespace Brambletown.Game.Tests;

public class TableTests
{
    public static TheoryData<string> TableNames => [.. Tables.All.Select(table => table.TableName)];

    static FieldList Find(string name) => Tables.All.Single(table => table.TableName == name);

    static byte[] Written(FieldList table, params object[] rows)
    {
        var stream = new TableStream();
        table.Write(stream, rows);
        return stream.ToArray();
    }

    static object[] Read(FieldList table, byte[] bytes) => table.Read(new TableStream(bytes));

    /// <summary>A row in which no two neighbours hold the same and nothing is at its default.</summary>
    static object FullRow(FieldList table)
    {
        var row = table.NewRow();
        var number = 1;
        foreach (var field in table.Fields)
        {
            // Runs from 2 to 100 and then starts again at 1, so neighbours differ and even number
            // + 1 in an array fits into a signed byte.
            number = number % 100 + 1;
            // The order of the cases matters: dirX has to be caught before the general number
            // case. A string field needs a default other than null, because a null that belongs to
            // no array reaches the last case and fails there.
            field.Set(row, field.Get(row) switch
            {
                bool => true,
                Color => Color.FromBytes(10, 20, (byte)number),
                Enum => Enum.ToObject(field.Type, 2),
                string => $"text{number}",
                _ when field.Name == "dirX" => (short)-1,
                null when field.Type.GetElementType() is { } element => Filled(element, number),
                var value => Convert.ChangeType(number, value!.GetType()),
            });
        }
        return row;

        static Array Filled(Type element, int number)
        {
            var array = Array.CreateInstance(element, 2);
            for (var i = 0; i < 2; i++) array.SetValue(Convert.ChangeType(number + i, element), i);
            return array;
        }
    }

    [Theory, MemberData(nameof(TableNames))]
    public void What_is_written_is_read_back_field_by_field(string name)
    {
        var table = Find(name);
        // The full row stands between two default ones, so a value carried over from one row to
        // the next would show up in the third.
        object[] rows = [table.NewRow(), FullRow(table), table.NewRow()];
        var back = Read(table, Written(table, rows));
        // Zip stops at the shorter list, so a missing row would go unnoticed without this.
        Assert.Equal(rows.Length, back.Length);
        foreach (var (row, same) in rows.Zip(back)) Assert.Equal(Values(row), Values(same));

        Dictionary<string, object?> Values(object row) => table.Fields.ToDictionary(field => field.Name, field => field.Get(row));
    }

    [Theory, MemberData(nameof(TableNames))]
    public void Every_field_of_a_row_is_in_its_table(string name)
    {
        var table = Find(name);
        // Public fields of row classes that no table stores. A new field must be added either to
        // its table or to this list.
        string[] madeLater = ["childs", "composeData", "scale"];
        var fields = table.NewRow().GetType().GetFields(BindingFlags.Public | BindingFlags.Instance).Select(field => field.Name);
        Assert.Equal(fields.Except(madeLater).Order(), table.Fields.Select(field => field.Name).Order());
    }

    [Theory, MemberData(nameof(TableNames))]
    public void A_table_that_is_cut_off_anywhere_is_refused(string name)
    {
        var table = Find(name);
        var bytes = Written(table, FullRow(table), FullRow(table));
        // Starts with no bytes at all and ends one byte short of the whole table.
        for (var length = 0; length < bytes.Length; length++)
        {
            Assert.Throws<InvalidDataException>(() => Read(table, bytes[..length]));
        }
    }

    [Fact]
    public void A_damaged_table_names_the_row()
    {
        var bytes = Written(ItemData.Table, new ItemData { id = "cup" }, new ItemData { id = "kettle", canDrag = true });
        // The last four bytes belong to the second row and lie behind its id, so the message can
        // still name the kettle.
        var fault = Assert.Throws<InvalidDataException>(() => Read(ItemData.Table, bytes[..^4]));
        Assert.Contains("\"item\" is damaged in row 2 of 2 (\"kettle\")", fault.Message);
    }

    [Fact]
    public void A_table_with_its_mark_on_is_refused_until_it_is_taken_off()
    {
        // Switching the mark a second time takes it off again, which the last line relies on.
        var bytes = Tables.SwitchMark(Written(ItemData.Table, new ItemData { id = "cup" }));
        Assert.Throws<InvalidDataException>(() => Read(ItemData.Table, bytes));
        Assert.Equal("cup", ItemData.Table.Read(new TableStream(Tables.SwitchMark(bytes)))[0].id);
    }

    /// <summary>An item row with these bytes behind its id and its model.</summary>
    static ItemData Item(params byte[] tags) => ItemData.Table.Read(new TableStream([0, 0, 0, 1, 0, 0, 0, 0, .. tags]))[0];

    [Fact]
    public void An_item_row_holds_what_its_tags_say()
    {
        // A 0 where a tag is expected ends the row, so this one has nothing but defaults. Tag 34
        // carries one byte for dirX: 1 gives -1 and 2 gives 1.
        Assert.Equal(1, Item(0).dirX);
        Assert.Equal(-1, Item(34, 1, 0).dirX);
        Assert.Equal(1, Item(34, 2, 0).dirX);
        Assert.True(Item([2, .. new byte[10], 0]).canDrag);
        Assert.Equal([0f, 0f], Item([35, 2, .. new byte[20], 0]).putHeadX!);
        Assert.Equal(Color.FromBytes(10, 20, 30), Item(63, 10, 20, 30, 0).hairColor);
        Assert.Equal(0.4f, Item(200, 0).underWaterRange);
    }

    [Fact]
    public void A_row_at_its_defaults_holds_no_tags_and_a_zero_that_is_none_is_kept()
    {
        // Four bytes count the rows, four stand for id and model, and the last 0 ends the row.
        Assert.Equal([0, 0, 0, 1, 0, 0, 0, 0, 0], Written(ItemData.Table, new ItemData()));
        // This field's default isn't 0, so a writer that left out zeros would bring the default
        // back.
        var sunk = Written(ItemData.Table, new ItemData { underWaterRange = 0 });
        Assert.Equal(0, ItemData.Table.Read(new TableStream(sunk))[0].underWaterRange);
    }
}
